/** Views of the employee list, which show different columns. */
export const usersListViews = ["main", "payroll", "birthdays", "hireDate", "contacts"] as const;
export type UsersListView = (typeof usersListViews)[number];

export const testPeriodFilters = ["all", "onTestPeriod", "notOnTestPeriod"] as const;
export type TestPeriodFilter = (typeof testPeriodFilters)[number];

export const maxPasswordLength = 190;
