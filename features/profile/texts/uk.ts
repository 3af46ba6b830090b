export default {
  helmet: "Профіль",
};
