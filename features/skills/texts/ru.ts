export default {
  navMenu: { skills: "Навыки" },
  helmet: "Навыки",
};
