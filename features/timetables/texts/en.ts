export default {
  navMenu: { timetables: "Timetables" },
  helmet: "Timetables",
};
