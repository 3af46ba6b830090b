/**
 * Supplies the English wording for finding and choosing vacancies: the list page, its filters, the
 * action menu and the select fields. The list texts go under `pages`, the other groups under
 * `components`.
 */
export const list = {
  pageTitle: { vacancies: "Vacancies" },
  columnTitle: { name: "Name", department: "Department", status: "Status", feedback: "Feedback" },
  inputPlaceholder: { search: "Search vacancies" },
  tooltip: { toggleFilter: "Toggle filter panel", reloadList: "Reload vacancies list", addVacancy: "Add vacancy" },
};

export const filters = {
  type: { all: "All", published: "Published", notPublished: "Not published" },
  dropdownLabel: { country: "Country", status: "Status", publicationStatus: "Publication" },
  dropdownPlaceholder: { status: "Select status", publicationStatus: "Select publication status" },
};

/**
 * Opposite actions have separate entries, such as `hotOn` and `hotOff`, so the caller picks the
 * one that fits the vacancy's state.
 */
export const actionMenu = {
  title: {
    open: "Open",
    close: "Close",
    archive: "Archive",
    hotOn: "Turn on the hot vacancy",
    hotOff: "Turn off the hot vacancy",
    kanban: "Go to kanban",
    publication: "Publication",
    publish: "Publish vacancy",
    unpublish: "Unpublish",
    publicPreview: "Preview",
    comments: "Comments",
  },
};

/**
 * Spread into `components`, so `singleSelectField` has no `pickers` level in its key.
 */
export const pickers = {
  singleSelectField: { label: "Vacancy", dialogTitle: "Select vacancy", placeholder: "Select vacancy" },
  multiSelectField: { label: "Vacancies", placeholder: "Select vacancies" },
};
