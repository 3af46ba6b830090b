export default {
  navMenu: { templates: "Letter templates" },
  helmet: "Templates",
};
