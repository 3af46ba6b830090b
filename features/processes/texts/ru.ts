export default {
  navMenu: { group: "Процессы", list: "Список", assigned: "Активные" },
  helmet: "Процессы",
};
