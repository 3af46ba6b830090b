export default {
  navMenu: { templates: "Шаблоны сообщений" },
  helmet: "Шаблоны",
};
