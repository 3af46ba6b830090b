/**
 * Ukrainian texts for the company map: its cards, title and back button.
 */
export const userDepartmentsTree = {
  noUser: "Керівника не призначено",
  chart: { supervisor: "Керівник", users: "Співробітники" },
};

export const usersDepartmentsTree = { title: "Карта компанії", company: "Назва компанії", backTo: "Назад до карти компанії" };
