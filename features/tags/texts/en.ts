export default {
  navMenu: { tags: "Tags" },
  helmet: "Tags",
};
