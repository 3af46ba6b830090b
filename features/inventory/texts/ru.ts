export default {
  navMenu: { group: "Инвентарь", list: "Список", types: "Типы" },
  helmet: "Инвентарь",
};
