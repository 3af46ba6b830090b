/** Texts of the calendar page and the leave calendar. */
export const calendarParts = {
  buttons: {
    title: {
      currentDay: "Go to the current day",
      previousDate: "Previous date",
      nextDate: "Next date",
      toggleFilter: "Toggle filter",
      reloadList: "Reload events page",
      newEvent: "Add new event",
    },
  },
  calendarType: { tooltip: { timeOff: "Time-off calendar", events: "Calendar" } },
  timeOffCalendarView: { tooltip: { table: "Table", grid: "Grid" } },
  filters: {
    dropdownLabel: { view: "View", selection: "Selection" },
    dropdownPlaceholder: { view: "Select view", selection: "Select selection" },
    view: {
      birthdays: "Birthdays",
      anniversaries: "Anniversaries",
      holidays: "Holidays",
      absents: "Absents",
      events: "Events",
      all: "All",
      withTimeOffs: "With time-offs",
      withoutTimeOffs: "Without time-offs",
    },
    selection: { all: "All", self: "Self" },
  },
};

/**
 * Labels for the calendar page itself: panel and modal titles, weekday names, and the leave grid
 * and table. The failed text takes a named value that i18next fills in, so with what set to
 * "Holiday" it reads "Could not be loaded: Holiday". The entries of kinds are singular and keyed
 * absence, holiday, birthday and anniversary, while filters.view above uses plural keys such as
 * absents, so a key from one block does not resolve in the other. dayNames and dayNamesShort share
 * the same seven keys, which lets one weekday key pick either the full or the short form.
 */
export const calendarList = {
  sidePanelTitle: { filter: "Filter" },
  openModalTitle: { create: "Create event", edit: "Edit event", info: "Event", list: "List of events" },
  calendar: {
    failed: "Could not be loaded: {{what}}",
    kinds: { absence: "Time off", holiday: "Holiday", birthday: "Birthday", anniversary: "Work anniversary" },
    dayNames: {
      monday: "Monday",
      tuesday: "Tuesday",
      wednesday: "Wednesday",
      thursday: "Thursday",
      friday: "Friday",
      saturday: "Saturday",
      sunday: "Sunday",
    },
    dayNamesShort: { monday: "Mo", tuesday: "Tu", wednesday: "We", thursday: "Th", friday: "Fr", saturday: "Sa", sunday: "Su" },
    timeOffGrid: { view: { expand: "Expand", collapse: "Collapse" } },
    timeOffTable: {
      head: {
        search: "Search employees",
        startDate: { label: "Start date", placeholder: "Select start date" },
        endDate: { label: "End date", placeholder: "Select end date" },
      },
      columns: { name: "Name", timeOffCount: "Total", holidaysCount: "Non-working holidays", workdaysCount: "Workdays" },
    },
  },
};
