/**
 * Supplies the English wording for tests themselves: status names, form and list components, pages
 * and notifications. The four named exports split the text by purpose and do not refer to each
 * other, so a term such as "Passing grade" is repeated and has to be changed in each place. In the
 * constants, the keys are the lookup values and the strings are display text; finished is shown as
 * "In review", which sets it apart from the settled outcomes failed and passed.
 */
export const constants = {
  status: { active: "Active", block: "Blocked" },
  questions: { type: { open: "Open", variants: "Variants" } },
  resultStatus: { notStarted: "Not started", started: "Started", finished: "In review", failed: "Failed", passed: "Passed" },
};

/**
 * Slots take ready values: index is printed as given, so a zero-based position would show
 * "Question 0", and percent 70 becomes "70%" because the sign is in the string. The backtrack
 * texts are keyed by true and false, so a boolean can select one. Under questions, required speaks
 * about the whole list, while questionId.required speaks about one entry in it, which is why a
 * message and a nested group sit side by side. The two autoTestAlert texts are alternatives: one
 * for automatic results, one for results settled by a responsible employee.
 */
export const components = {
  autoTestAlert: {
    autoTest: "After completing the test, the result will be determined automatically.",
    responsible: "After completing the test, the result must be determined by the responsible employee.",
  },
  actionMenu: {
    title: {
      preview: "Preview",
      activate: "Activate",
      block: "Block",
      link: "Assign test",
      assigned: "Active assignments",
      copyLink: "Copy the link to complete the test",
    },
  },
  filters: {
    type: { candidate: "Candidate", user: "Employee" },
    dropdownLabel: { status: "Status", respondent: "Respondent" },
    dropdownPlaceholder: { status: "Select status", respondent: "Select respondent" },
  },
  form: {
    sectionTitle: { description: "Description" },
    fieldLabel: {
      status: "Status",
      time: "Time limit (mins)",
      passGrade: "Passing grade (%)",
      backtrack: "Possibility to return to the previous question",
    },
  },
  forms: {
    validation: {
      status: { required: "Status іs required field" },
      description: { max: "Description must not be more than 5000 characters" },
      responsible: { userId: { required: "Employee is required field" } },
      questions: {
        required: "Questions is required field, add at least 1 question using button below",
        questionId: { required: "Question is required field" },
      },
    },
  },
  formQuestionsField: {
    title: "Question {{index}}",
    buttons: { selectQuestions: "Select questions" },
    alert: "To create a test, add at least 1 question using button below",
  },
  quizFormFields: {
    responsibleUsersField: {
      title: "Responsible employee {{index}}",
      buttons: { addResponsible: "Add responsible" },
      alert: "Add a responsible employee to verify the test result",
    },
  },
  mainInfoBox: {
    sectionTitle: "Main information",
    iconTooltip: {
      vacanciesNames: "Vacancy names",
      status: "Status",
      passGrade: "Passing grade",
      backtrack: "Possibility to return to the previous question",
    },
    text: {
      passGrade: "{{percent}}%",
      backtrack: { true: "Possible to return to the previous question", false: "Impossible to return to the previous question" },
      responsible: "Responsible employees",
    },
  },
  responsibleUsers: { tooltip: { responsible: "Responsible employee" } },
  multiSelectField: { label: "Tests", placeholder: "Select tests" },
  singleSelectField: { label: "Test", placeholder: "Select test", dialogTitle: "Select test" },
  simpleListBox: { common: { title: { quizzes: "Tests" } } },
};

/**
 * Create goes back to the list of tests, while edit and preview go back to a single test's info,
 * so their back labels differ on purpose of destination. The two success strings under preview
 * form one closing message, heading first.
 */
export const pages = {
  list: {
    pageTitle: { quizzes: "Tests" },
    columnTitle: { name: "Name", results: "Results", status: "Status" },
    inputPlaceholder: { search: "Search tests" },
    tooltip: { reloadList: "Reload tests list", addQuiz: "Add test" },
  },
  create: { title: { addQuiz: "Add test" }, buttons: { backToQuizzes: "Back to tests" } },
  edit: { buttons: { backToQuizzes: "Back to test info" } },
  info: { goBackButtonTitle: "Back to tests", text: { note: "Notes" } },
  preview: {
    button: { backToQuiz: "Back to test info" },
    success: "Thank you!",
    successDescription: "Your answers are accepted, you may close the page",
  },
};

/**
 * All three notifications use the slot name message for the test's name: with Safety, delete reads
 * "The test 'Safety' is successfully deleted".
 */
export const module = {
  notification: {
    create: { message: "The test '{{message}}' is successfully created" },
    update: { message: "The test '{{message}}' is successfully updated" },
    delete: { message: "The test '{{message}}' is successfully deleted" },
  },
};
