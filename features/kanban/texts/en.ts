/**
 * Holds the English texts of the feature, which are looked up by their path in this object after
 * the prefix "kanban:". For example, "kanban:modals.candidate.deleted" gives the message about a
 * deleted candidate. Some paths are put together at run time: the board's commands append a name
 * to "pages.board.tooltip.", and the vacancies page picks between `noDataBySearch` and `noData`,
 * so a search for the full key does not find these uses. For `candidates`, i18next chooses the
 * suffix from `count` and fills in the number: 1 gives "1 candidate", while 0 and 5 give "0
 * candidates" and "5 candidates".
 */
export default {
  navMenu: { kanban: "Kanban" },
  helmet: "Kanban",
  rolesBlock: {
    title: "Kanban",
    primary: { kanban: { module: "Kanban, page view" } },
    secondary: { kanban: { module: "View the Board and Kanban pages of job boards." } },
  },
  components: {
    vacanciesSidebarList: { buttonLabel: { loadMore: "Load more" } },
    vacancyCard: {
      numberOfCandidates: "Number of candidates",
      candidatesInProgress: "Active candidates",
      createAt: "Create",
      updateAt: "Update",
    },
    board: {
      infoPlug: {
        noSteps: "No steps in vacancy",
        addStep: "Add steps",
        goToVacancy: "Go to vacancy",
      },
    },
    boardDroppableContainer: {
      candidates_one: "{{count}} candidate",
      candidates_other: "{{count}} candidates",
      noCandidates: "No candidates",
      unnamed: "Unnamed",
    },
    stepBoxStepper: { activatedAt: "Step activated:" },
  },
  confirms: {
    title: "What status can be assigned to previous a step?",
    tooltip: { successThisStep: "Success this step", rejectThisStep: "Reject this step" },
    buttonLabel: { resetStep: "Reset" },
  },
  modals: {
    addCandidate: { title: "Add candidate" },
    candidate: { deleted: "This candidate has been deleted" },
    stepBoxStepper: { noteTooltip: "Note" },
  },
  pages: {
    board: {
      sidePanelTitle: { listPanel: "Vacancies" },
      tooltip: {
        profile: "Candidate profile",
        comments: "Candidate comments",
        history: "Candidate history",
        backToKanbanMain: "Back to kanban",
        vacancy: "Go to vacancy",
        toggleListPanel: "Open vacancies list panel",
        reloadPage: "Reload page",
        addExistsCandidate: "Add exists candidate",
        addCandidate: "Add new candidate",
      },
    },
    vacancies: {
      pageTitle: { kanban: "Kanban" },
      tooltip: { reloadPage: "Reload page" },
      inputPlaceholder: { searchVacancies: "Search vacancies" },
      infoPlug: { noDataBySearch: "No data by search", noData: "No data" },
      buttonLabel: { createVacancy: "Create Vacancy" },
      returnText: { toKanban: "Return to kanban" },
    },
  },
};
