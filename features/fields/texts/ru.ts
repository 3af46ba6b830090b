export default {
  navMenu: { fields: "Дополнительные поля" },
  helmet: "Дополнительные поля",
};
