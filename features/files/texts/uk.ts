export default {
  navMenu: { files: "Файли" },
  helmet: "Файли",
  components: { uploadField: { dropFiles: "Перетягніть файли сюди", button: { selectFiles: "Вибрати файли" } } },
};
