export default {
  navMenu: { group: "Інвентар", list: "Список", types: "Типи" },
  helmet: "Інвентар",
};
