/**
 * Holds the English texts for assigning tests: dialogs, the page of assigned links, notifications
 * and the choice of respondents. The exported groups keep the names under which the parent object
 * merges them, so renaming an export breaks that merge.
 */
export const modals = {
  getCandidateLink: {
    validation: { quizRequired: "Test is required field" },
    button: { showLink: "Show link" },
    alert: { successCreate: "Your link have been successfully created.", copy: "Test link copied" },
  },
  getUserLink: {
    validation: { quizRequired: "Test is required field" },
    button: { showLink: "Show link" },
    alert: { successCreate: "Your link have been successfully created", copy: "Test link copied" },
  },
  getLink: {
    title: "Test assignment",
    validation: { respondents: { required: "Respondents must have at least 1 respondent or 1 respondent group" } },
    buttons: { submit: "Assign test", showLinks: "Show links" },
    alert: { successCreate: "Your links have been successfully created. Count: {{count}}" },
  },
  automationsApply: {
    title: "Automation",
    button: { apply: "Apply", cancel: "Don`t apply" },
    alert: {
      text: {
        withMail: "A test will be assigned to the candidate {{name}}, and a letter with a link will be sent to {{mail}}",
        main: "A test will be assigned to the candidate {{name}}",
        error: "Automatic letter sending is not possible, the candidate does not have an email address",
      },
    },
    validation: { quiz: { required: "Test is required field" } },
  },
};

/**
 * `{{name}}` is replaced by the caller's value: "Basics" gives "Back to Basics test".
 */
export const pages = {
  assign: {
    title: "Assigned tests",
    returnToTitle: "Back to {{name}} test",
    search: "Search by name",
    tooltip: { reloadList: "Reload assigned tests list" },
    message: { linkCopied: "Test link copied" },
    columnTitle: { name: "Name", assignedBy: "Assigned by", assigned: "Assigned" },
  },
};

/**
 * Merged one level deeper than the other groups, at `notification`, where an entry here wins over
 * one with the same key from the tests. In `createLinks` the placeholder `{{message}}` stands
 * where the count is shown.
 */
export const module = {
  notification: {
    createLinks: { title: "Created", message: "Test links are successfully created. Count: {{message}}" },
    deleteLink: { title: "Deleted", message: "The test link is successfully deleted" },
  },
};

/**
 * The keys under `type` label the kinds of respondents. Of these, `allUsers` also has a message,
 * which tells that the test goes to all employees.
 */
export const components = {
  linkRespondentsField: {
    type: {
      allUsers: "All employees",
      users: "Employees",
      departments: "Departments",
      groups: "Groups",
      positions: "Positions",
      candidates: "Candidates",
    },
    message: { allUsers: "Will be sent to all employees" },
  },
};
