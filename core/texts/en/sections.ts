/** Default texts of sections. */
export default {
  faults: {
    required: "This field is required",
    max: "The value is too long or too large",
    min: "The value is too short or too small",
    valid: "The value is not valid",
    invalid: "The value is not valid",
  },
  components: {
    actionMenu: { title: { view: "View", edit: "Edit", copy: "Copy", delete: "Delete" } },
    filters: { buttonLabel: { reset: "Reset" } },
    form: {
      sectionTitle: { mainInfo: "Main information", note: "Notes" },
      fieldLabel: { name: "Name" },
    },
    forms: {
      validation: {
        name: { required: "Name is required field", max: "Name must be less 190 characters" },
        note: { max: "Note must not be more than 5000 characters" },
      },
    },
    multiSelectField: { placeholder: "Select" },
    singleSelectField: { placeholder: "Select", dialogTitle: "Select" },
  },
  pages: {
    list: {
      columnTitle: { updated: "Updated" },
      inputPlaceholder: { search: "Search" },
      sidePanelTitle: { filter: "Filter" },
      sorting: { name: "Name", createdAt: "Created at", updatedAt: "Updated at" },
      tooltip: {
        reloadList: "Reload",
        toggleFilter: "Toggle filter panel",
        toggleSorting: "Toggle sorting",
        viewSelection: "View selection",
      },
    },
    info: { goBackButtonTitle: "Back to the list" },
  },
  module: {
    notification: {
      create: { title: "Created", message: "'{{message}}' is successfully created" },
      update: { title: "Updated", message: "'{{message}}' is successfully updated" },
      delete: { title: "Deleted", message: "'{{message}}' is successfully deleted" },
      validation: { title: "Validation error" },
      error: { title: "Error" },
    },
  },
};
