export default {
  navMenu: { group: "Відсутності", policy: "Політики", policyTypes: "Типи", requests: "Заявки" },
  helmet: "Відсутності",
};
