export default {
  navMenu: { group: "Отсутствия", policy: "Правила", policyTypes: "Типы", requests: "Заявки" },
  helmet: "Отсутствия",
};
