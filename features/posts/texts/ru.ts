export default {
  navMenu: { posts: "Лента новостей" },
  helmet: "Лента новостей",
};
