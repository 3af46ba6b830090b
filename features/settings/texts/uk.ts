export default {
  module: { notification: { error: { title: "Помилка" } } },
  navMenu: { settings: "Налаштування" },
  helmet: "Налаштування",
};
