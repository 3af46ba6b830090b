export default {
  navMenu: { files: "Файли" },
  helmet: "Файли",
};
