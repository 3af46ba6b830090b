export default {
  navMenu: { drafts: "Чернетки" },
  helmet: "Чернетки",
};
