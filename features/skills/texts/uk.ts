export default {
  navMenu: { skills: "Навички" },
  helmet: "Навички",
};
