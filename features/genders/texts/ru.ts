export default {
  navMenu: { genders: "Пол" },
  helmet: "Пол",
};
