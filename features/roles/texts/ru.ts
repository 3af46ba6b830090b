export default {
  navMenu: { roles: "Роли" },
  helmet: "Роли",
};
