export default {
  navMenu: { fields: "Custom fields" },
  helmet: "Custom fields",
};
