export default {
  navMenu: { files: "Files" },
  helmet: "Files",
  components: { uploadField: { dropFiles: "Drop files here", button: { selectFiles: "Select files" } } },
};
