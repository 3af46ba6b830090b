export default {
  navMenu: { timetables: "Робочі графіки" },
  helmet: "Робочі графіки",
};
