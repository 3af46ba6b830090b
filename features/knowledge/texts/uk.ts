export default {
  navMenu: { knowledge: "База знань" },
  helmet: "База знань",
};
