export default {
  navMenu: { analytics: "Analytics", reports: "Reports", schemas: "Schemas", schedule: "Schedules" },
  helmet: "Analytics",
};
