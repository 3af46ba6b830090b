export default {
  filters: { maxFiltersReached: "Max filters reached" },
  commonTable: { noItemsText: "You have no items for selected parameters" },
  commonList: { noData: "No data" },
  commonListItem: { text: { nameNotSet: "Name not set" } },
  loadFailed: { message: "The list could not be loaded", reload: "Reload" },
  sorting: { sortDirection: "Sort direction", sortField: "Sort field" },
  view: {
    main: "Main",
    payroll: "Payroll",
    birthdays: "Birthdays",
    hireDate: "Hire date",
    contacts: "Contacts",
    day: "Day",
    week: "Week",
    month: "Month",
  },
};
