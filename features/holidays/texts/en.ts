/**
 * English texts of the holidays feature, loaded by language name from the feature's index.
 * Components look them up by key path, for example "holidays:components.viewBox.title", so a
 * renamed key has to change in the code and in the Russian and Ukrainian files as well. Some paths
 * are assembled from parts: the form joins "components.forms.validation" with "days.min", and the
 * days field appends a field's name to "form.fieldLabel". A search for the full path therefore
 * does not find every use. The {{message}} placeholders are filled in by i18next.
 */
export default {
  components: {
    multiSelectField: { label: "Holidays", placeholder: "Select holidays" },
    viewBox: { title: "Holidays" },
    form: {
      sectionTitle: { days: "Days" },
      fieldLabel: { day: "Day", workingDay: "Working day" },
    },
    editHolidayDaysList: {
      infoText: { noHolidayDays: "Now this holiday does not have any holiday days. You can add them manually" },
      buttonLabel: { addHolidayDay: "Add holiday day" },
    },
    forms: {
      validation: {
        days: { min: "Holiday days must have at least 1 day" },
        holidayDays: {
          day: { required: "Day is required field", invalid: "Incorrect date format" },
          name: { required: "Day name is required field", max: "Day name must be less 190 characters" },
        },
      },
    },
  },
  pages: {
    create: { title: { addHoliday: "Add holidays" }, buttons: { backToHolidays: "Back to holidays" } },
    list: {
      pageTitle: { holidays: "Holidays" },
      tooltip: { reloadList: "Reload list", addHoliday: "Add holidays" },
      inputPlaceholder: { search: "Search holidays" },
    },
  },
  module: {
    notification: {
      create: { message: "Holidays '{{message}}' is successfully created" },
      update: { message: "Holidays '{{message}}' is successfully updated" },
      delete: { message: "Holidays '{{message}}' is successfully deleted" },
    },
  },
  navMenu: { holidays: "Holidays" },
  rolesBlock: {
    title: "Holidays",
    primary: { holidays: { module: { read: "Holidays, view", write: "Holidays, create/edit/delete" } } },
    secondary: {
      holidays: {
        module: {
          read: "Access the Holidays page and information about holidays.",
          write: "Ability to create, edit, delete holidays.",
        },
      },
    },
  },
  helmet: "Holidays",
};
