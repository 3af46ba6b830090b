/** Cards on the company map. */
export const userDepartmentsTree = {
  noUser: "Руководитель не назначен",
  chart: { supervisor: "Руководитель", users: "Сотрудники" },
};

/** Page with the company map. */
export const usersDepartmentsTree = { title: "Карта компании", company: "Название компании", backTo: "Назад к карте компании" };
