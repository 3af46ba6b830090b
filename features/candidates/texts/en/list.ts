/**
 * Holds the texts for finding and choosing candidates, in three objects that end up in different
 * places. The filters become components.filters, listParts is spread straight into components, and
 * list becomes pages.list. Because of the spread, the top-level names in listParts share one level
 * with those of the boxes, form and hiring parts and must differ from them. The words for active
 * and archived are repeated in several objects, so rewording one leaves the others as they are.
 */
export const filters = {
  recruiter: { label: "Recruiters", placeholder: "Select recruiters" },
  step: { label: "Current step", placeholder: "Select current steps" },
  reachedStep: { label: "Reached step", placeholder: "Select reached steps" },
  createdAtFrom: { label: "Created (from)", placeholder: "Select creation date" },
  createdAtTo: {
    label: "Created (to)",
    placeholder: "Select creation date",
    error: "This date must not be before the first one",
  },
  employment: { notSelected: "Not selected" },
  dropdownLabel: { contactType: "Contact type" },
  status: { label: "Status", placeholder: "Select status" },
  type: { all: "All", active: "Active", archived: "Archived" },
};

/** Texts of the filters and the actions. */
export const listParts = {
  actionMenu: {
    title: {
      comments: "Comments",
      createUser: "Create employee",
      add: "Add",
      addVacancy: "Add vacancy",
      history: "History",
      assign: "Assign",
      assignQuiz: "Assign test",
    },
  },
  singleSelectField: { label: "Candidate", placeholder: "Select candidate", dialogTitle: "Select candidate" },
  multiSelectField: { label: "Candidates", placeholder: "Select candidates", dialogTitle: "Select candidates" },
  hiringStatusInputSelectField: {
    label: "Hiring status",
    placeholder: "Select hiring status",
    type: { all: "All", active: "Active", archived: "Archived" },
  },
};

/**
 * Read under pages.list, not under components like the other texts here. The keys in
 * columnText.status are the same two candidate statuses that have an icon and a colour in
 * candidateStatusStyles, so a new status needs an entry in both.
 */
export const list = {
  pageTitle: { candidates: "Candidates" },
  inputPlaceholder: { search: "Search candidates" },
  columnTitle: { name: "Name", vacancy: "Vacancy", phone: "Phone", status: "Status" },
  columnText: { status: { active: "Active", archived: "Archived" } },
  tooltip: {
    viewSelection: "Choose a view",
    reloadList: "Reload candidates list",
    addCandidate: "Create and candidate",
  },
};
