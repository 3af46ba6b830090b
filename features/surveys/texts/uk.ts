export default {
  navMenu: {
    group: "Опитування",
    forms: "Список",
    results: "Результати",
    evaluations: "Оцінювання",
    evaluationResults: "Результати оцінювання",
  },
  helmetExternal: "Опитування",
};
