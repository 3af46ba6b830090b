/**
 * Holds the English texts of the templates feature, which index.ts imports by language, so the
 * file name has to stay the language code. Components address a text by its path after the
 * namespace: "templates:constants.status.active" leads to "Active". The status object serves the
 * constants and, extended by "all", the options under selectLabel.
 */
const status = { active: "Active", archived: "Archived" };

/**
 * Several keys are put together at run time, so a search for the full path finds no use of them.
 * TemplatesList, for example, appends "archive" or "activate" to components.actionMenu.title, and
 * the record's status to pages.list.columnText.status. The {{message}} placeholders are filled in
 * by i18next and must keep their spelling.
 */
export default {
  components: {
    singleSelectField: {
      label: "Template",
      dialogTitle: "Select template",
      placeholder: "Select template",
      tooltip: "Select template",
    },
    actionMenu: { title: { archive: "Archive", activate: "Activate" } },
    form: {
      fieldLabel: { text: "Text", status: "Status" },
      selectLabel: { status: { ...status, all: "All" } },
      toolbar: { addDynamicField: "Add dynamic field" },
    },
    forms: {
      validation: {
        text: {
          required: "Text is required field",
          max: "Text must be shorter than or equal to 10000 characters",
        },
        note: { max: "Note must be shorter than or equal to 5000 characters" },
      },
    },
  },
  constants: { status },
  modals: {
    templateForm: {
      title: "Dynamic field",
      alert:
        "Use a dynamic field in your template. When the message is sent, the field will automatically be replaced with the name of the employee or candidate the email is addressed to.",
      useRecipientName: "Use recipient name",
      useRecipientFullName: "Use recipient full name",
    },
  },
  pages: {
    create: {
      title: { addTemplate: "Add template" },
      buttons: { backToTemplates: "Back to templates" },
    },
    list: {
      pageTitle: { templates: "Templates" },
      columnText: { status: { active: "Active", archived: "Archive" } },
      tooltip: {
        reloadList: "Reload templates list",
        addTemplate: "Add template",
      },
      inputPlaceholder: { search: "Search templates" },
    },
  },
  module: {
    notification: {
      create: { message: "The template '{{message}}' is successfully created" },
      update: { message: "The template '{{message}}' is successfully updated" },
      delete: { message: "The template '{{message}}' is successfully deleted" },
    },
  },
  navMenu: { templates: "Letter templates" },
  rolesBlock: {
    title: "Templates",
    primary: { templates: { module: { read: "Templates, view", write: "Template, create / edit / delete" } } },
    secondary: {
      templates: {
        module: {
          read: "Access to the Items page and information about templates.",
          write: "Ability to create, edit, delete templates.",
        },
      },
    },
  },
  helmet: "Templates",
};
