export default {
  navMenu: { departments: "Departments" },
  helmet: "Departments",
};
