export default {
  navMenu: { fields: "Додаткові поля" },
  helmet: "Додаткові поля",
};
