export default {
  navMenu: { analytics: "Аналітика", reports: "Звіти", schemas: "Схеми", schedule: "Розклади" },
  helmet: "Аналітика",
};
