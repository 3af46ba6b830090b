export default {
  helmet: "Мова",
};
