export default {
  navMenu: { platforms: "Platforms" },
  helmet: "Platforms",
};
