export default {
  components: {
    multiSelectField: { label: "Employees", placeholder: "Select employees" },
    singleSelectField: { label: "Employee", dialogTitle: "Select employee", placeholder: "Select employee" },
    singleSelectButton: { dialogTitle: "Select employee" },
  },
  navMenu: { users: "Employees" },
  helmet: "Employees",
};
