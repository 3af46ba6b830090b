/**
 * Holds the English texts of the `fields` namespace, with the same keys as the Russian and
 * Ukrainian ones. Some keys are put together from data: `constants.entity` needs one for each
 * value of `fieldEntities`, and `formGroupField.title` one for each field type, plus `default` for
 * a card whose type is not selected yet. Schemas refer to the keys under `forms.validation` by
 * strings, so a renamed key must be changed there too. i18next replaces `{{place}}` with the
 * position of an option, counted from 1, and `{{message}}` with a value passed by the caller.
 */
export default {
  constants: { entity: { candidates: "Candidates", users: "Employees" } },
  components: {
    form: { fieldLabel: { entity: "Entity" } },
    formGroupField: {
      title: {
        text: "Text field",
        "check-group": "Checkbox group",
        "radio-group": "Radio buttons group",
        default: "Select field type variant",
      },
      fieldLabel: { name: "Name", options: "Options", option: "Option {{place}}" },
      buttons: { addField: "Add field" },
      alert: {
        default: "To create a entity, add at least 1 item using button below",
        error: "Fields are required, add at least 1 field using button below",
      },
    },
    forms: {
      validation: {
        name: { required: "Name is required" },
        field: {
          name: { required: "Field name is required field", max: "Field name must be less 190 characters" },
          type: { required: "Type is required" },
        },
        option: { label: { required: "Label is required", max: "Option must be less than 190 characters long" } },
        fields: { required: "Fields must have at least 1 field" },
        options: { required: "Options must have at least 1 option" },
      },
    },
  },
  pages: {
    create: {
      title: { addField: "Add custom fields" },
      buttons: { backToFields: "Back to custom fields" },
    },
    list: {
      pageTitle: { fields: "Custom fields" },
      tooltip: {
        toggleFilter: "Toggle filter",
        reloadList: "Reload custom fields list",
        addField: "Add custom fields",
      },
      inputPlaceholder: { search: "Search custom fields" },
    },
  },
  module: {
    notification: {
      create: { message: "The custom fields '{{message}}' is successfully created" },
      update: { message: "The custom fields '{{message}}' is successfully updated" },
      delete: { message: "The custom fields '{{message}}' is successfully deleted" },
    },
  },
  navMenu: { fields: "Custom fields" },
  rolesBlock: {
    title: "Custom fields",
    primary: {
      fields: { module: { read: "Employee custom fields, view", write: "Employee custom fields, create / edit / delete" } },
    },
    secondary: {
      fields: {
        module: {
          read: "Access the fields page and information on the page.",
          write: "Ability to create, edit, delete fields.",
        },
      },
    },
  },
  helmet: "Custom fields",
};
