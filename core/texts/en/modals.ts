/**
 * English texts of modal windows, kept under `modals` rather than spread into `components`, so a
 * key reads `modals.selectModal.title`. The three default button labels sit directly at the top
 * level. Placeholders must keep their names in each language: a `total` of 10 and a `remain` of 4
 * give “Maximum number of filter parameters: 10. Remaining: 4”. `addRecord` and `othersAdd` both
 * take the name of a section and put it in quotes.
 */
export default {
  defaultCancel: "Cancel",
  defaultConfirm: "Confirm",
  defaultClose: "Close",
  selectModal: {
    title: "Select items",
    select: "Change selection {{number}} selected",
    gone: "Not available",
    inputLabel: { search: "Search" },
    tooltip: {
      sortAZ: "Sort A-Z",
      selectAll: "Select all",
      deselectAll: "Deselect all",
      clear: "Clear",
      chooseFromList: "Choose from the list",
      filters: "Filters",
      info: "Maximum number of filter parameters: {{total}}. Remaining: {{remain}}",
    },
    buttonLabel: {
      select: "Select",
      cancel: "Cancel",
      loadMore: "Load more...",
      loading: "Loading...",
    },
    infoText: {
      noMatchingItems: "There are no items matching search parameters...",
      noRecords: "There is nothing to choose yet.",
      addRecord: "Add it under “{{section}}”",
      othersAdd: "Whoever looks after “{{section}}” can add it.",
    },
    // Texts by item id, which replace the item's name.
    listItem: {
      itemName: {
        eventsList: "My events",
        todayAbsent: "Employees: time offs",
        availableDays: "My available time offs",
        birthdays: "Employees: birthdays",
        anniversary: "Employees: anniversary",
      },
    },
  },
  changePassword: {
    title: "Change password",
    buttons: { cancel: "Cancel", submit: "Submit" },
  },
  uploadAvatar: { fileType: "File must be an image in format JPEG or PNG" },
};
