export default {
  navMenu: { groups: "Группы" },
  helmet: "Группы",
};
