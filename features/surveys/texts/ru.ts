export default {
  navMenu: { group: "Опросы", forms: "Список", results: "Результаты", evaluations: "Оценки", evaluationResults: "Результаты оценки" },
  helmetExternal: "Опрос",
};
