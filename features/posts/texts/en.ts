export default {
  navMenu: { posts: "News wall" },
  helmet: "News wall",
};
