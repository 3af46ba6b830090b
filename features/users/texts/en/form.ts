/**
 * Titles and back links for creating an employee, which leads to the list, and for editing, which
 * leads to the one employee.
 */
export const formPages = {
  create: { title: { addUser: "Add Employee" }, buttons: { backToUsers: "Back to employees" } },
  edit: { buttons: { backToUsers: "Back to employee" } },
};
