export default {
  navMenu: { knowledge: "Knowledge" },
  helmet: "Knowledge",
};
