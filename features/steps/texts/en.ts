/**
 * Holds the English texts of the steps section. The nesting forms the lookup keys: `navMenu.steps`
 * is read as `steps:navMenu.steps`, the title that the routes pass on. Parts in double braces are
 * filled in by i18next when a text is looked up, so a `count` of 3 gives "Automations count: 3".
 * Keys and placeholder names are the same in the Russian and Ukrainian texts, and renaming one
 * here means renaming it there and at its callers.
 */
export default {
  constants: { type: { process: "Process", rejected: "Rejected", successful: "Successful", withdrawn: "Withdrawn" } },
  components: {
    singleSelectField: { label: "Step", dialogTitle: "Select steps", placeholder: "Select step" },
    multiSelectField: { label: "Steps", placeholder: "Select steps" },
    filters: {
      dropdownLabel: { default: "Default" },
      dropdownPlaceholder: { default: "Select default" },
    },
    form: { fieldLabel: { colorIndicator: "Color indicator", type: "Type", default: "Show selection by default" } },
  },
  pages: {
    create: { title: { addStep: "Add Step" }, buttons: { backToSteps: "Back to steps" } },
    list: {
      pageTitle: { steps: "Steps" },
      inputPlaceholder: { search: "Search steps" },
      tooltip: {
        toggleFilter: "Toggle filter panel",
        reloadList: "Reload steps list",
        addStep: "Add step",
        showSelection: "Show selection by default",
        automationCount: "Automations count: {{count}}",
      },
    },
  },
  module: {
    notification: {
      create: { message: "The step '{{message}}' is successfully created" },
      update: { message: "The step '{{message}}' is successfully updated" },
      delete: { message: "The step '{{message}}' is successfully deleted" },
    },
  },
  navMenu: { steps: "Steps" },
  rolesBlock: {
    title: "Steps",
    primary: { steps: { module: { read: "Steps, view page", write: "Steps, create / delete / edit" } } },
    secondary: { steps: { module: { read: "View the Steps page.", write: "Ability to create, edit, delete steps." } } },
  },
  helmet: "Steps",
};
