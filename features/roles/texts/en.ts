export default {
  navMenu: { roles: "Roles" },
  helmet: "Roles",
};
