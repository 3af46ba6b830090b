export default {
  navMenu: { users: "Сотрудники" },
  helmet: "Сотрудники",
};
