export default {
  navMenu: { analytics: "Аналитика", reports: "Отчеты", schemas: "Схемы", schedule: "Расписания" },
  helmet: "Аналитика",
};
