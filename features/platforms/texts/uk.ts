export default {
  navMenu: { platforms: "Платформи" },
  helmet: "Платформи",
};
