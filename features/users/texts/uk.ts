export default {
  components: {
    multiSelectField: { label: "Співробітники", placeholder: "Виберіть співробітників" },
    singleSelectField: { label: "Співробітник", dialogTitle: "Виберіть співробітника", placeholder: "Виберіть співробітника" },
    singleSelectButton: { dialogTitle: "Виберіть співробітника" },
  },
  navMenu: { users: "Співробітники" },
  helmet: "Співробітники",
};
