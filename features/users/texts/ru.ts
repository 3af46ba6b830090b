export default {
  components: {
    multiSelectField: { label: "Сотрудники", placeholder: "Выберите сотрудников" },
    singleSelectField: { label: "Сотрудник", dialogTitle: "Выберите сотрудника", placeholder: "Выберите сотрудника" },
    singleSelectButton: { dialogTitle: "Выберите сотрудника" },
  },
  navMenu: { users: "Сотрудники" },
  helmet: "Сотрудники",
};
