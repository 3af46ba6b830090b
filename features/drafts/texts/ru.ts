export default {
  navMenu: { drafts: "Черновики" },
  helmet: "Черновики",
};
