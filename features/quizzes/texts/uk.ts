export default {
  navMenu: { group: "Тести", tests: "Список", questions: "Запитання", results: "Результати" },
  helmetExternal: "Тест",
};
