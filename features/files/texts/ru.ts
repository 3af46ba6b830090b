export default {
  navMenu: { files: "Файлы" },
  helmet: "Файлы",
};
