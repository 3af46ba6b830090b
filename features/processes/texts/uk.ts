export default {
  navMenu: { group: "Процеси", list: "Список", assigned: "Активні" },
  helmet: "Процеси",
};
