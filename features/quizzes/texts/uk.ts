export default {
  navMenu: { group: "Тести", tests: "Список", questions: "Питання", results: "Результати" },
  helmetExternal: "Тест",
};
