export default {
  navMenu: { users: "Співробітники" },
  helmet: "Співробітники",
};
