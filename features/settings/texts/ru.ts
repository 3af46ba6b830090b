export default {
  module: { notification: { error: { title: "Ошибка" } } },
  navMenu: { settings: "Настройки" },
  helmet: "Настройки",
};
