/*
 * Holds the English labels, placeholders and hints of form fields. The index spreads them into
 * `components`, so a key starts with the field's name, as in
 * `components.searchField.tooltip.clear`. Colour names come from the shared options, so they are
 * changed there and not here. In `requiredFieldInfo` the numbered tags enclose the asterisk, and a
 * translation has to keep the pair around the part that is marked up.
 */
import { colorLabels } from "../../constants/options.ts";

/**
 * `contested.undecided` quotes the words of `mine` and `theirs`, so renaming either choice means
 * changing that sentence too. `{{name}}` in `question` stands for a value: with “Salary” it reads
 * “Salary” was changed by somebody else too. The list tools have quoted keys because a hyphen is
 * not allowed in a bare property name.
 */
export default {
  requiredFieldInfo: "Fields marked <0>*</0> are required",
  formSaveButton: { create: "Create", save: "Save" },
  contested: {
    field: "Somebody else has changed this too",
    question: "“{{name}}” was changed by somebody else too",
    mine: "Yours",
    theirs: "Theirs",
    undecided: "Choose “Yours” or “Theirs”, then save again",
  },
  inputNumberField: { buttons: { remove: "Remove", add: "Add" } },
  inputSelectField: { buttons: { clear: "Clear" } },
  dateTimeField: { incorrect: "Incorrect date format" },
  passwordField: { tooltip: { title: "Generate a strong password" } },
  searchField: { tooltip: { clear: "Clear" } },
  form: {
    nameFormat: {
      label: "Name format",
      lastFirstMiddle: "Last First Middle",
      firstMiddleLast: "First Middle Last",
    },
  },
  colorSelectField: { color: colorLabels },
  countrySelectField: {
    label: "Country",
    dialogTitle: "Select country",
    placeholder: "Select country",
  },
  currenciesSelectField: {
    label: "Currency",
    dialogTitle: "Select currency",
    placeholder: "Select currency",
  },
  timeZoneSelectField: {
    label: "Time zone",
    dialogTitle: "Select time zone",
    placeholder: "Select time zone",
  },
  gridField: {
    creator: {
      title: { columns: "Columns", rows: "rows" },
      field: { placeholder: { column: "Input column name", row: "Input row name" } },
      button: { addColumn: "Add column", addRow: "Add row" },
    },
  },
  dynamicBoxEditField: {
    buttons: { addButton: "Add" },
    alert: { default: "To create a entity, add at least 1 item using button below" },
  },
  dynamicBoxEditFieldSelect: {
    textFieldText: "Text field",
    checkboxFieldText: "Checkbox group",
    radioFieldText: "Radio group",
  },
  dynamicOptionEditField: {
    alert: { default: "Now this item does not have any options. You can add them manually" },
    buttons: { addOption: "Add option" },
  },
  dynamicArrayField: {
    informText: { removed: "Removed", noData: "No data" },
    tooltip: { delete: "Delete" },
    buttonLabel: { add: "Add" },
  },
  textEditor: {
    tabLabel: { editor: "Editor", preview: "Preview" },
    tools: {
      label: "Formatting",
      bold: "Bold",
      italic: "Italic",
      strikethrough: "Strikethrough",
      heading: "Heading",
      quote: "Quote",
      code: "Code",
      "unordered-list": "Bulleted list",
      "ordered-list": "Numbered list",
      link: "Link",
      image: "Image",
      undo: "Undo",
      redo: "Redo",
      guide: "Guide",
    },
  },
  textRecraftButton: {
    tooltip: { preview: "Preview" },
    modal: { button: { save: "Save", back: "Back" } },
  },
};
