export default {
  helmet: "Language",
};
