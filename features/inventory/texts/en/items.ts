/**
 * Holds the English texts for items, grouped by where they appear. The name of each export becomes
 * a top-level key once `en.ts` spreads the module, so renaming an export changes the translation
 * keys, for example `constants.status.inUse`.
 */
export const constants = {
  status: { all: "all", available: "Available", inUse: "In use", archived: "Archived" },
  state: { ok: "Ok", broken: "Broken", repair: "Repair" },
};

/**
 * In the action menu `available` and `inUse` are keyed by the item's present status but worded as
 * the action: an item in use offers "Return". The limits in the validation messages, such as 5000
 * characters, are plain text and must be changed together with the rules they describe.
 */
export const components = {
  actionMenu: {
    title: {
      available: "Assing",
      inUse: "Return",
      archive: "Archive",
      active: "Activate",
      state: "Change state",
      history: "History",
    },
  },
  filters: {
    dropdownLabel: { status: "Status", state: "State" },
    dropdownPlaceholder: { status: "Select status", state: "Select state" },
  },
  form: {
    sectionTitle: { description: "Description", files: "Files" },
    fieldLabel: { state: "State" },
  },
  forms: {
    validation: {
      state: { required: "State field is required field" },
      typeId: { required: "Inventory type field is required" },
      note: { max: "Description must not be more than 5000 characters" },
      price: { min: "The price cannot be below 0", invalid: "Enter the price as a number" },
      date: { invalid: "Incomplete date, please check your input." },
      period: {
        mustBeLess: "The start date cannot be later than the end date.",
        mustBeGreater: "End date cannot be early than the start date",
      },
    },
  },
  mainInfoBox: {
    sectionTitle: "Main information",
    iconTooltip: { status: "Status", state: "State", type: "Type", user: "Employee" },
  },
  inventoriesBox: { title: "Inventories", iconTooltip: { label: "Inventory" } },
  historySection: { state: "State: {{state}}" },
  multiSelectField: { label: "Inventories", placeholder: "Select inventories" },
};

/**
 * Titles and buttons of `assignUser` share the keys `assign`, `revoke`, `archive` and `activate`,
 * so one action name can select both texts.
 */
export const modals = {
  assignUser: {
    title: { assign: "Assign employee", revoke: "Revoke employee", archive: "Archive", activate: "Activate" },
    buttons: { assign: "Assign", revoke: "Revoke", archive: "Archive", activate: "Activate", cancel: "Cancel" },
    validation: { user: { required: "Employee is required field" }, state: { required: "State is required field" } },
    fieldLabel: { note: "Notes" },
  },
  changeState: { title: "Change state", buttons: { save: "Save", cancel: "Cancel" }, fieldLabel: { note: "Notes" } },
};

/**
 * `{{name}}` is filled in by i18next at the time of translation, so the braces and the name must
 * stay exactly as they are.
 */
export const pages = {
  list: {
    pageTitle: { inventory: "Inventories" },
    columnTitle: { name: "Name", usedBy: "Used By", status: "Status", state: "State" },
    inputPlaceholder: { search: "Search inventories" },
    tooltip: { toggleFilter: "Toggle inventories filter", reloadList: "Reload inventories list page", addInventory: "Add inventory" },
  },
  create: { title: { addInventory: "Add inventory" }, buttons: { backToInventory: "Back to inventories" } },
  edit: { buttons: { backToInventory: "Back to inventories" } },
  info: { goBackButtonTitle: "Back to inventories list" },
  history: {
    title: "Inventory {{name}} history",
    goBackButtonTitle: "Back to inventory",
    text: { noChanges: "Inventory data has not changed..." },
  },
};

/**
 * The three messages take the same `{{message}}` value: with "Laptop" the first one reads "The
 * inventory 'Laptop' is successfully created".
 */
export const module = {
  notification: {
    create: { message: "The inventory '{{message}}' is successfully created" },
    update: { message: "The inventory '{{message}}' is successfully updated" },
    delete: { message: "The inventory '{{message}}' is successfully deleted" },
  },
};
