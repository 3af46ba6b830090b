/**
 * Words for an employee's profile: its information boxes, the links back from it, the leaders page
 * and the lists opened from it. The boxes are spread into `components` and the lists into `pages`,
 * whereas `info` and `leaders` stay whole under `pages`. Status names are written out again here
 * instead of being taken from the list's texts, so renaming a status means editing both files.
 * Likewise `dismissed`, `resigned` and `mutualAgreement` in the job box repeat the keys and words
 * of the dismissal type field, and the two should be kept in step.
 */
export const boxes = {
  mainInfoBox: {
    sectionTitle: "Main information",
    iconTooltip: {
      email: "Email",
      status: "Status",
      role: "Role",
      hireDate: "Hire date",
      dismissalDate: "Dismissal date",
      dismissalType: "Dismissal type",
      phone: "Phone",
      birthDate: "Birth date",
      gender: "Gender",
      office: "Office",
    },
    text: { status: { active: "Active", blocked: "Blocked", archived: "Dismissed", inactive: "Inactive", invited: "Invited" } },
  },
  jobInfoBox: {
    sectionTitle: "Job info",
    iconTooltip: {
      position: "Position",
      department: "Department",
      timetableName: "Schedule",
      salary: "Salary",
      employment: "Employment type",
    },
    text: {
      backTo: "Back to {{user}}",
      scheduleHours: "h",
      dismissed: "Dismissed by company",
      mutualAgreement: "Mutual Agreement",
      resigned: "Resigned",
    },
    chip: { testPeriod: "Test period" },
  },
  addressInfoBox: {
    sectionTitle: "Address",
    iconTooltip: { country: "Country", city: "City", address: "Address", postalCode: "Postal code" },
  },
  leadersInfoBox: {
    title: "Leaders",
    supervisor: { immediate: "Immediate supervisor", department: "Department supervisor", groupHead: "Head of group" },
    buttons: { showFullList: "Show full list" },
  },
  candidateBox: { title: "Candidate" },
};

/**
 * One back title for each place the profile can be left for. They are fixed phrases without
 * placeholders, unlike the `goBackTitle` texts below, which need a name.
 */
export const info = {
  goBackButtonTitle: "Back to employees",
  goBackButtonTitleSingle: "Back to employee",
  gaBackButtonToKanban: "Back to kanban",
  goBackButtonTitleLeaveRequests: "Back to leave requests",
  goBackButtonTitleLeaders: "Back to leaders",
};

/**
 * The full page of leaders, separate from `leadersInfoBox`, which is the short block with a button
 * to show the full list. `goBackTitle` expects a value called `name`: "Ann" gives "Back to Ann".
 * The job box uses `{{user}}` for a similar phrase, so the two texts cannot be swapped without
 * also changing the value passed.
 */
export const leaders = {
  goBackTitle: "Back to {{name}}",
  pageTitle: "Leaders",
  columnTitle: { name: "Name", position: "Position", department: "Department" },
  tooltip: { reloadList: "Reload leaders list" },
};

/** Texts of the lists on an employee's page. */
export const lists = {
  surveys: {
    pageTitle: "Form results",
    goBackTitle: "Back to {{name}}",
    tooltip: { reloadList: "Reload employee forms list" },
    columnTitle: { name: "Name", created: "Created" },
  },
  quizzes: {
    pageTitle: "Test results",
    goBackTitle: "Back to {{name}}",
    tooltip: { reloadList: "Reload employee tests list" },
    columnTitle: { name: "Name", status: "Status", created: "Created" },
  },
  evaluations: {
    pageTitle: "Evaluations",
    goBackTitle: "Back to {{name}}",
    tooltip: { reloadList: "Reload employee evaluation list" },
    columnTitle: { name: "Name", progress: "Progress", status: "Status", updated: "Updated" },
  },
  assignedProcesses: {
    pageTitle: "Processes",
    goBackTitle: "Back to {{name}}",
    tooltip: { reloadList: "Reload active processes list" },
    inputPlaceholder: { search: "Search processes" },
    processType: { myProcess: "My processes", responsible: "Responsible in processes" },
  },
  leaveRequest: {
    pageTitle: "Leave requests",
    goBackTitle: "Back to {{name}}",
    tooltip: { reloadList: "Reload leave requests list" },
    columnTitle: { policy: "Absence", leaveRequest: "Status", date: "Date", created: "Created" },
  },
  leaveAccrualsHistory: {
    pageTitle: "Time off accruals history",
    goBackTitle: "Back to {{name}}",
    goBackButtonAccrualsHistory: "Back to accrual history",
    tooltip: { reloadList: "Reload the list of accrual history" },
  },
  assign: {
    pageTitle: "Assigned forms and tests",
    goBackTitle: "Return to {{name}}",
    tooltip: { reloadList: "Reload list" },
    columnTitle: { name: "Name", assignedBy: "Assigned by", assigned: "Assigned" },
  },
};
