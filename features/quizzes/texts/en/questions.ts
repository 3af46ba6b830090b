/**
 * Supplies the English wording for quiz questions: the form and its validation messages, the
 * pickers, the pages and the notifications. It is plain data with no logic, and the Russian and
 * Ukrainian question texts use the same key tree, so a key added or renamed here needs the same
 * change there. Limits such as 10000 and 190 characters are only wording; editing them alters no
 * check. Double-brace slots are matched by name: with message set to Loops, the create text reads
 * "The test question 'Loops' is successfully created". The shuffle keys are the words true and
 * false, so a boolean can pick its text.
 */
export default {
  components: {
    form: { fieldLabel: { type: "Type", shuffle: "Shuffle options on answer" }, sectionTitle: { text: "Text", variants: "Variants" } },
    forms: {
      validation: {
        text: { required: "Text is required field", max: "Text must not be more than 10000 characters" },
        type: { required: "Type must be one of the following: 'Open', 'Variants'!" },
        options: {
          label: { required: "Variant text is required field", max: "Variant text must be less 190 characters" },
          min: "Minimal 1 correct and 1 incorrect variants",
        },
      },
    },
    optionsField: { label: "Variant {{place}}", correct: "Correct option", add: "Add variant" },
    optionsView: { title: "Answer variants", correct: "Correct variant" },
    mainInfoBox: {
      title: "Main information",
      tooltip: { type: "Type", shuffle: "Shuffle", tags: "Tags" },
      text: { shuffle: { true: "Shuffle is on", false: "Shuffle is off" }, collections: "Collections", noCollections: "No collections" },
    },
    multiSelectField: { label: "Questions", placeholder: "Select questions" },
    singleSelectField: { label: "Question", placeholder: "Select question", dialogTitle: "Select questions" },
    picker: {
      title: "Select questions",
      select: "Select",
      collections: "Search collections",
      questions: "Search test questions",
      count: "Number of selected questions",
    },
  },
  pages: {
    list: {
      pageTitle: { questions: "Test Questions" },
      columnTitle: { name: "Name", type: "Type", test: "Tests" },
      inputPlaceholder: { search: "Search test questions" },
      tooltip: { reloadList: "Reload questions list", addQuestion: "Add question" },
    },
    create: { title: { addQuestion: "Add question" }, buttons: { backToQuestions: "Back to questions" } },
    edit: { buttons: { backToQuestions: "Back to question info" } },
    info: { goBackButtonTitle: "Back to questions" },
  },
  module: {
    notification: {
      create: { message: "The test question '{{message}}' is successfully created" },
      update: { message: "The test question '{{message}}' is successfully updated" },
      delete: { message: "The test question '{{message}}' is successfully deleted" },
    },
  },
};
