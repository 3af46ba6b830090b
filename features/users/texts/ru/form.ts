/**
 * Russian titles and back button labels for creating and editing an employee.
 */
export const formPages = {
  create: { title: { addUser: "Добавить сотрудника" }, buttons: { backToUsers: "Назад к сотрудникам" } },
  edit: { buttons: { backToUsers: "Назад к сотруднику" } },
};
