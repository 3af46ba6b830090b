export default {
  navMenu: { skills: "Skills" },
  helmet: "Skills",
};
