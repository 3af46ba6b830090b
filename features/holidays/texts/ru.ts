export default {
  navMenu: { holidays: "Праздники" },
  helmet: "Праздники",
};
