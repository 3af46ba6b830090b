/**
 * Holds the titles, back links, tooltips and column names of the candidates' pages, one object for
 * each page. The avatar dialog is declared apart and used within the info page, so its texts are
 * reached through pages.info.uploadAvatar. The page with the list of candidates is not described
 * here, as its texts are added where the language's tree is put together.
 */
const uploadAvatar = {
  avatar: "Upload avatar",
  changeAvatar: "Change avatar",
  title: "Upload avatar",
  buttons: { cancel: "Cancel", update: "Select new", submit: "Submit", removeAvatar: "Remove avatar" },
};

/**
 * The back links do not all have the same key or form. The history pages use goBackButtonTitle
 * with a fixed text, while files, surveys, quizzes, evaluations and assign use goBackTitle with
 * the candidate's name: a name of "Ann Lee" turns "Back to {{name}}" into "Back to Ann Lee". Code
 * shared between these pages has to pass the name and choose the right key, since i18next by
 * default shows the key itself when it finds no text. A property called list must not be added
 * here, because the one set after the spread would replace it.
 */
export const pages = {
  create: { title: { addCandidate: "Add Candidate" }, buttons: { backToCandidates: "Back to candidates" } },
  edit: { buttons: { backToCandidates: "Back to candidates" } },
  info: {
    goBackButtonTitle: "Back to candidates",
    goBackButtonTitleSingle: "Back to candidate",
    uploadAvatar,
    modal: {
      modalTitle: { deleteConfirm: "Delete item?" },
      modalSubtitle: { undoImpossible: "Are you sure you want to delete this item?" },
      modalButtons: { delete: "Delete", cancel: "Cancel" },
    },
  },
  history: {
    title: "History of {{name}}",
    goBackButtonTitle: "Back to candidate",
    text: { noChanges: "Candidate data has not changed..." },
  },
  candidateHistory: { goBackButtonTitle: "Back to candidate history" },
  files: {
    pageTitle: "Files",
    goBackTitle: "Back to {{name}}",
    tooltip: { reloadList: "Reload candidate files list" },
    info: { title: "File information" },
    item: { updatedAt: "Updated:" },
  },
  surveys: {
    pageTitle: "Form results",
    goBackTitle: "Go back to {{name}}",
    tooltip: { reloadList: "Reload candidate forms list" },
    columnTitle: { name: "Name", created: "Created" },
  },
  quizzes: {
    pageTitle: "Test results",
    goBackTitle: "Go back to {{name}}",
    tooltip: { reloadList: "Reload candidate tests list" },
    columnTitle: { name: "Name", status: "Status", created: "Created" },
    columnContent: { failed: "Failed", finished: "Finished", passed: "Passed", started: "Started" },
  },
  evaluations: {
    pageTitle: "Evaluations",
    goBackTitle: "Back to {{name}}",
    tooltip: { reloadList: "Reload candidate evaluation list" },
    columnTitle: { name: "Name", progress: "Progress", status: "Status", updated: "Updated" },
  },
  assign: {
    pageTitle: "Assigned forms and tests",
    goBackTitle: "Return to {{name}}",
    tooltip: { reloadList: "Reload list" },
    columnTitle: { name: "Name", assignedBy: "Assigned By", assigned: "Assigned" },
  },
};
