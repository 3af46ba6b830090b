export default {
  navMenu: { group: "Інвентарі", list: "Список", types: "Типи" },
  helmet: "Інвентарі",
};
