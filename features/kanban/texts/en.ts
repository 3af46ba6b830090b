export default {
  navMenu: { kanban: "Kanban" },
  helmet: "Kanban",
};
