export default {
  navMenu: { levels: "Position levels" },
  helmet: "Position levels",
};
