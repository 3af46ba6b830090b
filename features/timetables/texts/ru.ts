export default {
  navMenu: { timetables: "Рабочие графики" },
  helmet: "Рабочие графики",
};
