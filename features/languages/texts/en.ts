/**
 * Holds the English texts of the languages feature. The code finds them by path, such as
 * languages:components.viewBox.title, so renaming a key here means changing its uses and the other
 * locales too.
 */
export default {
  components: {
    multiSelectField: { label: "Languages", placeholder: "Select languages" },
    singleSelectField: {
      label: "Language",
      rangeLabel: "Proficiency level",
      native: "Native",
      dialogTitle: "Language",
      placeholder: "Select language",
    },
    editLanguagesRanges: {
      infoText: { noLanguages: "Now this employee does not have any languages. You can add them manually" },
      buttonLabel: { addLanguage: "Add language" },
      tooltip: { deleteLanguage: "Delete language" },
    },
    viewBox: { title: "Languages", infoText: { notSelected: "Not selected" } },
  },
  helmet: "Language",
};
