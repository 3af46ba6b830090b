/**
 * Supplies the English wording for position levels, loaded by language code through the feature's
 * `texts` function. The placeholder screens take their title from `navMenu.levels`, so that key
 * must stay in place. In `rolesBlock`, `primary` and `secondary` repeat the same path down to
 * `read` and `write`: the first holds the short permission label and the second its explanation,
 * so a new permission needs an entry in both. Notices expect the value for the quotes as
 * `message`.
 */
export default {
  components: {
    multiSelectField: { label: "Position levels", placeholder: "Select position levels" },
    singleSelectField: {
      label: "Position level",
      dialogTitle: "Select position level",
      placeholder: "Select position level",
    },
    forms: {
      validation: {
        name: {
          required: "Position level name is required field",
          max: "Position level name must be less 190 characters",
        },
      },
    },
  },
  pages: {
    create: {
      title: { addLevel: "Add Position level" },
      buttons: { backToLevels: "Back to position levels" },
    },
    list: {
      pageTitle: { levels: "Position levels" },
      tooltip: {
        reloadList: "Reload position levels list",
        addLevel: "Add position level",
      },
      inputPlaceholder: { search: "Search position levels" },
    },
  },
  module: {
    notification: {
      create: { message: "The position level '{{message}}' is successfully created" },
      update: { message: "The position level '{{message}}' is successfully updated" },
      delete: { message: "The position level '{{message}}' is successfully deleted" },
    },
  },
  navMenu: { levels: "Position levels" },
  rolesBlock: {
    title: "Position levels",
    primary: {
      levels: { module: { read: "Position levels, view", write: "Position levels, create / edit / delete" } },
    },
    secondary: {
      levels: {
        module: {
          read: "Access to the Items page and information about position levels.",
          write: "Ability to create, edit, delete position levels.",
        },
      },
    },
  },
  helmet: "Position levels",
};
