/**
 * Labels the company map and its department charts, including the wording for a department without
 * a supervisor.
 */
export const userDepartmentsTree = {
  noUser: "Supervisor not assigned",
  chart: { supervisor: "Supervisor", users: "Employees" },
};

export const usersDepartmentsTree = { title: "Company Map", company: "Company Name", backTo: "Back to company map" };
