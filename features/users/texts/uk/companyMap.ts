export const userDepartmentsTree = {
  noUser: "Керівника не призначено",
  chart: { supervisor: "Керівник", users: "Співробітники" },
};

export const usersDepartmentsTree = { title: "Карта компанії", backTo: "Назад до карти компанії" };
