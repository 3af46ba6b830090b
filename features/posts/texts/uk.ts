export default {
  navMenu: { posts: "Стрічка новин" },
  helmet: "Стрічка новин",
};
