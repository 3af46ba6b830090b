/**
 * Ukrainian texts for picking, editing and viewing an employee's languages, grouped by component.
 * The nested keys form paths such as components.viewBox.title, so translate the values and leave
 * the keys alone.
 */
export default {
  components: {
    multiSelectField: { label: "Мови", placeholder: "Виберіть мови" },
    singleSelectField: {
      label: "Мова",
      rangeLabel: "Рівень володіння",
      native: "Рідна",
      dialogTitle: "Виберіть мову",
      placeholder: "Виберіть мову",
    },
    editLanguagesRanges: {
      infoText: { noLanguages: "У цього співробітника ще немає мов. Їх можна додати вручну" },
      buttonLabel: { addLanguage: "Додати мову" },
      tooltip: { deleteLanguage: "Видалити мову" },
    },
    viewBox: { title: "Мови", infoText: { notSelected: "Не вибрано" } },
  },
  helmet: "Мова",
};
