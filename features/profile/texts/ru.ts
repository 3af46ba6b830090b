export default {
  helmet: "Профиль",
};
