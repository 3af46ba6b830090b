export default {
  navMenu: { kanban: "Канбан" },
  helmet: "Канбан",
};
