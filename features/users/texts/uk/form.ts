/**
 * Ukrainian titles and back button labels for creating and editing an employee.
 */
export const formPages = {
  create: { title: { addUser: "Додати співробітника" }, buttons: { backToUsers: "Назад до співробітників" } },
  edit: { buttons: { backToUsers: "Назад до співробітника" } },
};
