export default {
  navMenu: { candidates: "Кандидаты" },
  helmet: "Кандидаты",
};
