export default {
  navMenu: { users: "Employees" },
  helmet: "Employees",
};
