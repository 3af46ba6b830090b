/**
 * Holds the Russian texts of the languages feature. The nested keys are the same as in en.ts, so a
 * key added or renamed there needs the same change here.
 */
export default {
  components: {
    multiSelectField: { label: "Языки", placeholder: "Выберите языки" },
    singleSelectField: {
      label: "Язык",
      rangeLabel: "Уровень владения",
      native: "Родной",
      dialogTitle: "Выберите язык",
      placeholder: "Выберите язык",
    },
    editLanguagesRanges: {
      infoText: { noLanguages: "У этого сотрудника еще нет языков. Их можно добавить вручную" },
      buttonLabel: { addLanguage: "Добавить язык" },
      tooltip: { deleteLanguage: "Удалить язык" },
    },
    viewBox: { title: "Языки", infoText: { notSelected: "Не выбрано" } },
  },
  helmet: "Язык",
};
