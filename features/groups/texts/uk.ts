export default {
  navMenu: { groups: "Групи" },
  helmet: "Групи",
};
