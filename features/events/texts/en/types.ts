/**
 * Provides the English wording for event types: form fields, pickers, pages and result messages.
 * The color label sits under components.form but the errors under components.forms, so the two
 * paths differ by one letter. Each notification expects a value named message; on creation,
 * "Meeting" gives "The events type 'Meeting' is successfully created".
 */
export const types = {
  components: {
    form: { fieldLabel: { color: "Color indicator" } },
    forms: {
      validation: {
        name: { required: "Name is required", max: "Name must be less 190 characters" },
        color: { required: "Color is required" },
      },
    },
    multiSelectField: { label: "Event types", placeholder: "Select types" },
    singleSelectField: { label: "Type", placeholder: "Select type of event", dialogTitle: "Select type" },
  },
  pages: {
    create: { title: { addType: "Add type" }, buttons: { backToTypes: "Back to types list" } },
    list: { pageTitle: { types: "Events types" }, tooltip: { reloadList: "Reload list", addType: "Add type" } },
  },
  module: {
    notification: {
      create: { message: "The events type '{{message}}' is successfully created" },
      update: { message: "The events type '{{message}}' is successfully updated" },
      delete: { message: "The events type '{{message}}' is successfully deleted" },
    },
  },
};
