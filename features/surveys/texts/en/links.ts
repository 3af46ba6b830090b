/** Texts for a link to one employee or candidate. */
const personalLink = {
  validation: { surveyRequired: "Form is required field" },
  singleSelectLabel: { survey: "Form" },
  singleSelectPlaceholder: { selectSurvey: "Select form" },
  dialogTitle: { selectSurvey: "Select form" },
  button: { showLink: "Show link" },
  alert: { successCreate: "Your link have been successfully created" },
};

/**
 * The getUserLink entry reuses personalLink, which speaks of a single link, while getLink
 * addresses several respondents and reports the number of links through {{count}}: with 12 the
 * text ends in "Count: 12". Under automationsApply there are three body texts to choose from: main
 * needs {{name}}, withMail needs both {{name}} and {{mail}}, and error is for a candidate without
 * an email address and takes no values.
 */
export const modals = {
  getLink: {
    title: "Form assignment",
    validation: { respondents: { required: "Respondents must have at least 1 respondent or 1 respondent group" } },
    buttons: { submit: "Assign form", showLinks: "Show links" },
    alert: { successCreate: "Your links have been successfully created. Count: {{count}}" },
  },
  getUserLink: personalLink,
  automationsApply: {
    title: "Automation",
    button: { apply: "Apply", cancel: "Don`t apply" },
    alert: {
      text: {
        main: "A form will be assigned to the candidate {{name}}",
        withMail: "A form will be assigned to the candidate {{name}}, and a letter with a link will be sent to {{mail}}",
        error: "Automatic letter sending is not possible, the candidate does not have an email address",
      },
    },
  },
};

/**
 * The keys of type are the kinds of recipient. Of these, allUsers alone also has a message, which
 * spells out that the form goes to all employees and not to a chosen few.
 */
export const linkRespondentsField = {
  type: {
    allUsers: "All employees",
    users: "Employees",
    departments: "Departments",
    groups: "Groups",
    positions: "Positions",
    candidates: "Candidates",
  },
  message: { allUsers: "Will be sent to all employees" },
};

/**
 * Deleting and updating a reusable link have confirmation texts, copying has none. The two dialogs
 * share a title, so the message is what tells them apart, and the confirming button sits under
 * different keys: button.delete in one, button.submit in the other. The update message warns that
 * the previous link stops working, which affects people who already hold it.
 */
export const assign = {
  title: "Assigned Forms",
  returnToTitle: "Back to {{name}} form",
  search: "Search by name",
  tooltip: { reloadList: "Reload assigned forms list" },
  reusableBox: {
    title: "Reusable link",
    tooltip: { delete: "Delete", update: "Update", copy: "Copy" },
  },
  confirm: {
    delete: {
      title: "Reusable link",
      message: "Are you sure you want to delete the reusable link?",
      button: { delete: "Delete", cancel: "Cancel" },
    },
    update: {
      title: "Reusable link",
      message: "Previous link will be deactivated. Do you really want to update the link?",
      button: { submit: "Submit", cancel: "Cancel" },
    },
  },
  columnTitle: { assigned: "Assigned", name: "Name", assignedBy: "Assigned by" },
};

/** Notifications about requests for links. */
export const linkMessages = {
  createLinks: { title: "Created", message: "Form links are successfully created. Count: {{message}} " },
  createReusableLink: { title: "Created", message: "The form reusable link is successfully created" },
  updateLink: { title: "Updated", message: "The form reusable link is successfully updated" },
  deleteLink: { title: "Deleted", message: "The form link is successfully deleted" },
};
