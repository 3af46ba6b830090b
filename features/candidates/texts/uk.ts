export default {
  navMenu: { candidates: "Кандидати" },
  helmet: "Кандидати",
};
