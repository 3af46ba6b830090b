/**
 * Supplies the words for the employee list, its filters and the widgets. The four status names
 * shared by list and filters are written once here and spread into both. `archived` is left out
 * because the column and the filter word it differently, so each adds its own.
 */
const statuses = { active: "Active", inactive: "Inactive", invited: "Invited", blocked: "Blocked" };

/**
 * The keys in `columnText.status` are the status values themselves, so a status "blocked" finds
 * "Blocked" directly. A new status needs an entry here as well as in the filter.
 */
export const list = {
  pageTitle: { users: "Employees" },
  inputPlaceholder: { search: "Search employees" },
  tooltip: {
    invite: "Invite employee",
    toggleFilter: "Toggle filter panel",
    reloadList: "Reload employees list",
    addUser: "Add employee",
    departmentsTree: "Company Map",
    invitations: "Invitations",
  },
  columnTitle: {
    name: "Name",
    role: "Role",
    department: "Department",
    status: "Status",
    payroll: "Payroll",
    age: "Age",
    birthday: "Birthday",
    tenure: "Tenure",
    anniversary: "Anniversary",
    email: "Email",
    phone: "Phone",
  },
  columnText: { status: { ...statuses, archived: "Dismissed" } },
};

/**
 * `all` is an extra choice beside the real statuses and stands for no particular one.
 */
export const filters = {
  dropdownLabel: { contactType: "Contact type", status: "Status", testPeriod: "Test period" },
  dropdownPlaceholder: { status: "Select status", testPeriod: "Select test period" },
  type: { all: "All", ...statuses, archived: "Dismiss" },
  testPeriod: { all: "All", onTestPeriod: "On a test period", notOnTestPeriod: "Not on a test period" },
};

/**
 * `{{number}}` tells the sample people apart: the value 3 gives "Employees 3".
 */
export const widgets = {
  day: { today: "Today", tomorrow: "Tomorrow" },
  whole: { birthday: "Date of birth:", anniversary: "Date of hire:" },
  todayBirthDays: {
    name: "Employees: Birthdays",
    title: "Birthdays",
    empty: "There are no birthdays",
    mockUser: "Employees {{number}}",
    tooltip: { fullList: "Full list" },
  },
  todayWorkAnniversaryDays: {
    name: "Employees: anniversaries",
    title: "Anniversaries",
    empty: "There are no anniversary today",
    mockUser: "Employees {{number}}",
    tooltip: { fullList: "Full list" },
  },
  count: { name: "Employees: number", about: "By default, displays the number of employees with the status Active, Invited, or Blocked" },
};
