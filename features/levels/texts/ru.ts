export default {
  navMenu: { levels: "Уровни должностей" },
  helmet: "Уровни должностей",
};
