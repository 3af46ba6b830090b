export default {
  navMenu: { locations: "Офисы" },
  helmet: "Офисы",
};
