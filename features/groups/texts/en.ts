export default {
  navMenu: { groups: "Groups" },
  helmet: "Groups",
};
