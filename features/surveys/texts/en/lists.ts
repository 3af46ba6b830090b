/**
 * Supplies the English texts for the list of forms, its filters, the select fields, the action
 * menu and the information boxes. Two small maps, isAnonymous and status, turn a value into words
 * and are shared by reference between list and mainInfoBox, so one edit changes both places. The
 * keys true and false are strings, as object keys are, so a boolean flag is matched by its string
 * form.
 */
const isAnonymous = { true: "Anonymous form", false: "Not anonymous form" };
/**
 * Here enable and disable are states, "Active" and "Blocked"; the same keys in actionMenu.title
 * name the actions "Activate" and "Block".
 */
const status = { enable: "Active", disable: "Blocked" };

/**
 * The heading of the anonymity column is under columnTitle.anonymity, but its cell texts are under
 * columnText.isAnonymous.
 */
export const list = {
  pageTitle: { surveys: "Forms" },
  columnTitle: { name: "Name", results: "Results", status: "Status", anonymity: "Anonymity" },
  columnText: { status, isAnonymous },
  tooltip: { reloadList: "Reload forms list", addSurvey: "Add form" },
  inputPlaceholder: { search: "Search form" },
};

/**
 * The keys of dropdownLabel and dropdownPlaceholder are the same six, so a new filter needs an
 * entry in both.
 */
export const filters = {
  type: { candidate: "Candidate", user: "Employee" },
  dropdownLabel: {
    status: "Status",
    respondent: "Respondent",
    types: "Type",
    responsible: "Responsible employees",
    evaluatee: "Evaluatee",
    reviewStatus: "Review status",
  },
  dropdownPlaceholder: {
    status: "Select status",
    respondent: "Select respondent",
    types: "Select type",
    responsible: "Select responsible employees",
    evaluatee: "Select evaluatee",
    reviewStatus: "Select review status",
  },
  evaluationResultEvaluatee: { evaluatee: "Employee", evaluatee_candidate: "Candidate" },
};

/**
 * The marker {{types}} takes the names of the assignable types; the multiple select has no such
 * hint.
 */
export const pickers = {
  singleSelectField: {
    label: "Form",
    placeholder: "Select form",
    dialogTitle: "Select form",
    types: "These types can be assigned: {{types}}",
  },
  multiSelectField: { label: "Forms", placeholder: "Select forms" },
};

/** Actions for surveys, results and evaluations. */
export const actionMenu = {
  title: {
    link: "Assign form",
    enable: "Activate",
    disable: "Block",
    copyLink: "Copy the link to complete the form",
    assigned: "Active assignments",
    copyReusableLink: "Copy reusable link",
    getReusableLink: "Create a reusable link",
    verify: "Verify form",
    preview: "Preview",
    reVerify: "Change rating",
    assign: "Assign",
    evaluateCandidate: "Evaluate candidate",
    evaluateUser: "Evaluate employee",
    copyResultPageLink: "Copy link",
    markAsCompleted: "Mark as completed",
    markAsNew: "Mark as new",
    unArchive: "Activate",
    archive: "Archive",
  },
  confirm: {
    reusable: {
      title: "Create reusable link",
      message: "Are u sure want create reusable link?",
      caption: "Create",
      cancel: "Cancel",
    },
  },
};

/**
 * Under iconTooltip, isAnonymous is a map among plain strings, so true or false has to be looked
 * up in it. The key status is the word "Status" there, but the map of states under text.
 */
export const mainInfoBox = {
  sectionTitle: "Main information",
  iconTooltip: {
    vacanciesNames: "Vacancy names",
    status: "Status",
    type: "Type",
    responsible: "Responsible employee",
    scale: "Scale",
    isAnonymous,
  },
  text: { status, isAnonymous },
};

/** Texts of the boxes on the pages of people and vacancies. */
export const simpleListBox = {
  title: { surveys: "Forms" },
  result: { title: { results: "Form results" }, buttons: { showFullList: "Show full list" }, messages: { linkCopied: "Link copied" } },
};
