export default {
  navMenu: { knowledge: "База знаний" },
  helmet: "База знаний",
};
