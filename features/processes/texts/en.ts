export default {
  navMenu: { group: "Processes", list: "List", assigned: "Active" },
  helmet: "Processes",
};
