/**
 * English texts of the timetables section. The keys under `fieldLabel` must equal the entries of
 * `weekDays`, because WeekDaysField builds the path from the day: "monday" leads to
 * `components.form.fieldLabel.monday`. That field also joins the messages of all days with commas
 * into one line, so a validation message has to name its day to be understood. `{{message}}` is a
 * placeholder that i18next fills in and must keep its exact spelling. WeekTotal takes its tooltip
 * from `calculation`, and the title of the section's routes comes from `navMenu`.
 */
export default {
  components: {
    singleSelectField: { label: "Timetable", dialogTitle: "Timetable", placeholder: "Select timetable" },
    form: {
      fieldLabel: {
        monday: "Monday",
        tuesday: "Tuesday",
        wednesday: "Wednesday",
        thursday: "Thursday",
        friday: "Friday",
        saturday: "Saturday",
        sunday: "Sunday",
      },
      alert: { weekDays: "Select the number of working hours on the relevant days." },
    },
    forms: {
      validation: {
        monday: { required: "Monday is required field", invalid: "Monday must be in steps of half an hour" },
        tuesday: { required: "Tuesday is required field", invalid: "Tuesday must be in steps of half an hour" },
        wednesday: {
          required: "Wednesday is required field",
          invalid: "Wednesday must be in steps of half an hour",
        },
        thursday: { required: "Thursday is required field", invalid: "Thursday must be in steps of half an hour" },
        friday: { required: "Friday is required field", invalid: "Friday must be in steps of half an hour" },
        saturday: { required: "Saturday is required field", invalid: "Saturday must be in steps of half an hour" },
        sunday: { required: "Sunday is required field", invalid: "Sunday must be in steps of half an hour" },
      },
    },
  },
  pages: {
    create: {
      title: { addTimetable: "Add timetable" },
      buttons: { backToTimetables: "Back to timetables" },
    },
    list: {
      pageTitle: { timetables: "Timetables" },
      tooltip: {
        reloadList: "Reload timetables page",
        addTimetable: "Add timetable",
        calculation: "Number of working hours per week",
      },
      inputPlaceholder: { search: "Search timetables" },
    },
  },
  module: {
    notification: {
      create: { message: "The timetable '{{message}}' is successfully created" },
      update: { message: "The timetable '{{message}}' is successfully updated" },
      delete: { message: "The timetable '{{message}}' is successfully deleted" },
    },
  },
  navMenu: { timetables: "Timetables" },
  rolesBlock: {
    title: "Timetables",
    primary: { timetables: { module: { read: "Timetables, view", write: "Timetables, create/edit/delete" } } },
    secondary: {
      timetables: {
        module: {
          read: "Access to the Timetables page and information about timetables.",
          write: "Ability to create, edit, delete timetables.",
        },
      },
    },
  },
  helmet: "Timetables",
};
