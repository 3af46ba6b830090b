export default {
  navMenu: { group: "Відсутності", policy: "Правила", policyTypes: "Типи", requests: "Заявки" },
  helmet: "Відсутності",
};
