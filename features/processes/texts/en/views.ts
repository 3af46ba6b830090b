/**
 * Holds the English texts for the pages of process templates and assigned processes, as nested
 * objects whose paths serve as translation keys. The `strict` pair is shared by templateViews and
 * assignedViews, so both pages word the execution order alike. Keys named true and false let a
 * boolean be appended to a key path: ProcessesFieldView turns selfApproved = true into "Granted to
 * the employees". Names in double braces are filled in by i18next and must stay unchanged. A
 * finished quiz reads "In review", while a finished process reads "Finished", so equal status keys
 * don't share a meaning.
 */
const strict = { true: "The process is executed in a strict order", false: "The process is executed in a free order" };

/** Page of a template. */
export const templateViews = {
  mainInfoBox: {
    sectionTitle: "Main information",
    iconTooltip: { strict: "Execution order", isHidden: "Visibility", users: "Employees in process" },
    content: {
      strict,
      isHidden: { true: "The assigned employee does not see the process", false: "The assigned employee can see the process" },
    },
  },
  fieldView: {
    list: {
      goBackButtonTitle: "Back to process",
      title: { selfApproved: "Self approved" },
      text: {
        description: "Description",
        responsible: {
          title: "Responsible employees",
          responsibleUsersField: {
            title: { departmentHead: "Head of department", groupHead: "Head of Group", supervisor: "Immediate supervisor" },
          },
        },
      },
      selfApproved: { true: "Granted to the employees", false: "Not granted to the employees" },
      iconTooltip: { selfApproved: "Self approval" },
    },
  },
  testFormBox: { title: { test: "Test", form: "Form" }, tooltip: { surveyIcon: "Form", quizIcon: "Quiz" } },
};

/** Page of an assigned process. */
export const assignedViews = {
  assignedInfoBox: {
    sectionTitle: "Main information",
    iconTooltip: {
      user: "Employee",
      status: "Status",
      strict: "Execution order",
      completedAt: "Completion date",
      createdAt: "Creation date",
    },
    text: { status: { started: "Started", finished: "Finished" }, strict },
  },
  assignedTreadsBox: {
    goBackButtonTitle: "Back to active processes",
    buttons: { close: "Complete" },
    text: { responsible: "Responsible employees", description: "Description" },
    status: { unset: "Not started", pending: "In progress", success: "Completed", failed: "Failed" },
  },
  assignedTestFormBox: {
    title: { form: "Form", test: "Test" },
    tooltip: {
      quizIcon: "Test",
      surveyIcon: "Form",
      quiz: "Start test",
      survey: "Fill in form",
      copyLink: "Copy",
      surveyResultStatus: { new: "New", inReview: "In review", completed: "Completed", accepted: "Accepted", rejected: "Rejected" },
      quizResultStatus: { started: "Started", passed: "Passed", finished: "In review", failed: "Failed" },
    },
    message: {
      gone: {
        form: "The form was deleted. The step can be completed without it.",
        test: "The test was deleted. The step can be completed without it.",
      },
      linkCopied: { form: "Form link copied", test: "Test link copied" },
    },
  },
  closedInfoBox: { title: "Completed", iconTooltip: { closedBy: "Completed step", closedAt: "Completion date" } },
  assignedProcessInfoBox: {
    title: "Processes",
    nearArrowIconTooltipVisible: "Visible",
    nearArrowIconTooltipHidden: "Hidden",
    buttons: { showFullList: "Show full list" },
    noProcess: {
      responsibleProcess: "This employee does not have any processes where they are responsible yet.",
      assignProcess: "This employee does not have any assigned processes yet.",
    },
  },
};

/** List and pages of assigned processes. */
export const assigned = {
  pages: {
    list: {
      pageTitle: { assigned: "Active processes" },
      inputPlaceholder: { search: "Search active processes" },
      tooltip: { reloadList: "Reload processes page", toggleFilter: "Toggle filter" },
      columnTitle: { user: "Employee", process: "Process", created: "Created", progress: "Progress", visibility: "Visibility" },
    },
    info: { goBackButtonTitle: "Back to active processes page" },
  },
  module: {
    notification: {
      create: { title: "Assigned", message: "The process '{{message}}' is successfully assigned to employee" },
      delete: { title: "Deleted", message: "The employee has been successfully removed from the process." },
    },
  },
};
