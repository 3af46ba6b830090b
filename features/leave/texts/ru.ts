export default {
  navMenu: { group: "Отсутствия", policy: "Политики", policyTypes: "Типы", requests: "Заявки" },
  helmet: "Отсутствия",
};
