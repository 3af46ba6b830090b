export default {
  navMenu: { drafts: "Drafts" },
  helmet: "Drafts",
};
