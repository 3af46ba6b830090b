export default {
  navMenu: { platforms: "Платформы" },
  helmet: "Платформы",
};
