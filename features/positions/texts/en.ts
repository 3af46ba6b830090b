/**
 * Supplies the English texts for positions. The permission texts are nested as `positions`,
 * `module`, `read` or `write` because the feature appends the whole permission name to
 * `rolesBlock.primary` for the title and to `rolesBlock.secondary` for the description; flattening
 * them would break both lookups. `{{message}}` is replaced on translation: with "Driver" the
 * create text reads "The position 'Driver' is successfully created". The `usersCount` tooltip
 * explains the bare number in a list row.
 */
export default {
  components: {
    forms: {
      validation: {
        name: {
          required: "Position name is required field",
          max: "Position name must be less 190 characters",
        },
      },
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
      create: { message: "The position '{{message}}' is successfully created" },
      update: { message: "The position '{{message}}' is successfully updated" },
      delete: { message: "The position '{{message}}' is successfully deleted" },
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
