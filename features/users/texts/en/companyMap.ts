export const userDepartmentsTree = {
  noUser: "Supervisor not assigned",
  chart: { supervisor: "Supervisor", users: "Employees" },
};

export const usersDepartmentsTree = { title: "Company Map", backTo: "Back to company map" };
