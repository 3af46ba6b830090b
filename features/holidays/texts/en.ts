export default {
  navMenu: { holidays: "Holidays" },
  helmet: "Holidays",
};
