export default {
  navMenu: { roles: "Ролі" },
  helmet: "Ролі",
};
