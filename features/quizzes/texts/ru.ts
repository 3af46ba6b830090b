export default {
  navMenu: { group: "Тесты", tests: "Список", questions: "Вопросы", results: "Результаты" },
  helmetExternal: "Тест",
};
