export default {
  navMenu: { files: "Файлы" },
  helmet: "Файлы",
  components: { uploadField: { dropFiles: "Перетащите файлы сюда", button: { selectFiles: "Выбрать файлы" } } },
};
