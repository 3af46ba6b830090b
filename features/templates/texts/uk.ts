export default {
  navMenu: { templates: "Шаблони повідомлень" },
  helmet: "Шаблони",
};
