export default {
  navMenu: { tags: "Теги" },
  helmet: "Теги",
};
