/**
 * English texts of lists, tables, paging and sorting, spread into `components`. `shownRows` takes
 * three values: 1, 20 and 95 give “1–20 of 95”. `loadFailed` has separate messages for a part, a
 * record and a whole list, with one shared label for reloading.
 */
export default {
  filters: { maxFiltersReached: "Max filters reached" },
  commonTable: { noItemsText: "You have no items for selected parameters" },
  commonList: {
    noData: "No data",
    dragHelp: "Press the space bar to pick the row up, the arrow keys to move it, the space bar to put it down, Escape to cancel.",
  },
  commonListItem: { text: { nameNotSet: "Name not set" } },
  loadFailed: {
    part: "This part could not be loaded",
    record: "Not everything could be loaded",
    message: "The list could not be loaded",
    reload: "Reload",
  },
  paging: {
    rowsPerPage: "Rows per page:",
    shownRows: "{{from}}–{{to}} of {{total}}",
    previous: "Go to previous page",
    next: "Go to next page",
  },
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
