export default {
  navMenu: { departments: "Отделы" },
  helmet: "Отделы",
};
