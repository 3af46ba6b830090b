export default {
  navMenu: { files: "Files" },
  helmet: "Files",
};
