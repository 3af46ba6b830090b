export default {
  components: {
    actionMenu: { title: { edit: "Edit", copy: "Copy", delete: "Delete" } },
    forms: {
      validation: {
        name: {
          required: "Position name is required field",
          max: "Position name must be less 190 characters",
        },
        note: { max: "Note must not be more than 5000 characters" },
      },
    },
    form: {
      sectionTitle: { mainInfo: "Main information", note: "Notes" },
      fieldLabel: { name: "Name" },
    },
    multiSelectField: { label: "Positions", placeholder: "Select positions" },
    singleSelectField: {
      label: "Position",
      dialogTitle: "Select position",
      placeholder: "Select position",
    },
  },
  pages: {
    create: {
      title: { addPosition: "Add Position" },
      buttons: { backToPositions: "Back to positions" },
    },
    list: {
      pageTitle: { positions: "Positions" },
      sorting: { name: "Name", createdAt: "Created at", updatedAt: "Updated at" },
      tooltip: {
        usersCount: "The number of employees with this position",
        reloadList: "Reload positions list",
        addPosition: "Add position",
      },
      inputPlaceholder: { search: "Search positions" },
    },
  },
  module: {
    notification: {
      create: { title: "Created", message: "The position '{{message}}' is successfully created" },
      update: { title: "Updated", message: "The position '{{message}}' is successfully updated" },
      delete: { title: "Deleted", message: "The position '{{message}}' is successfully deleted" },
      validation: { title: "Validation error" },
      error: { title: "Error" },
    },
  },
  navMenu: { positions: "Positions" },
  rolesBlock: {
    title: "Positions",
    primary: {
      positions: {
        module: { read: "Positions, view", write: "Positions, create / edit / delete" },
      },
    },
    secondary: {
      positions: {
        module: {
          read: "Access to the Items page and information about positions.",
          write: "Ability to create, edit, delete positions.",
        },
      },
    },
  },
  helmet: "Positions",
};
