/**
 * Holds the English texts of the knowledge feature in one nested object, which the feature loads
 * by language code. Components reach a text by its path after the `knowledge:` namespace:
 * `pages.list.empty.title` gives "No knowledge articles". Some paths are completed at run time,
 * such as `components.form.status` with a status value, so searching the code for a full key can
 * miss its use. A key that is renamed here has to be renamed in the other languages and in the
 * components too. i18next replaces `{{message}}` with a value, so the placeholder must keep its
 * exact spelling.
 */
export default {
  components: {
    actionMenu: {
      title: { access: "Access" },
    },
    form: {
      fieldLabel: { isPublic: "Public", status: "Status", parent: "Parent", text: "Text" },
      status: { active: "Active", archived: "Archived" },
    },
    forms: {
      validation: {
        name: { required: "Knowledge title is required", max: "Knowledge title must be at most 190 characters long" },
        text: { max: "Text must not be more than 65000 characters, its formatting included" },
      },
    },
    singleSelectField: { label: "Article", placeholder: "Select article", dialogTitle: "Article" },
    mainInfoBox: { childArticles: "Child articles", root: "Content" },
    tree: {
      public: "Public",
      private: "Private",
      archived: "Archived",
    },
    accessEntitiesField: {
      type: { user: "Employees", department: "Departments", position: "Positions", group: "Groups" },
      tooltip: { delete: "Delete" },
    },
    accessList: { label: "Access", view: "Can view", edit: "Can edit", full: "Full access", close: "Close" },
  },
  pages: {
    list: {
      pageTitle: { knowledge: "Knowledge" },
      tooltip: {
        reloadList: "Reload list",
        addKnowledgeArticle: "Add article",
        onlyNameSearch: "Search is carried out only by article names",
        allSearch: "The search is carried out across all components of articles",
      },
      textField: { placeholder: { search: "Search" } },
      empty: { title: "No knowledge articles" },
    },
    create: { title: { addKnowledgeArticle: "Add article" }, buttons: { backToKnowledge: "Back to knowledge list" } },
    edit: { buttons: { backToKnowledge: "Back to article" } },
  },
  modals: { getAccess: { title: "Access to the document", buttons: { submit: "Submit" } } },
  module: {
    notification: {
      create: { message: "The article '{{message}}' is successfully created" },
      update: { message: "The article '{{message}}' is successfully updated" },
      delete: { message: "The article '{{message}}' is successfully deleted" },
    },
  },
  rolesBlock: {
    title: "Knowledge",
    primary: {
      knowledge: {
        module: {
          public: { read: "Knowledge, read public" },
          create: "Knowledge, create",
          private: { read: "Knowledge, read private" },
          fullAccess: "Knowledge, full access",
        },
      },
    },
    secondary: {
      knowledge: {
        module: {
          public: { read: "Access to the knowledge page and view all public documents" },
          create: "Ability to create documents in the knowledge page",
          private: { read: "Access to the knowledge page and view all private documents" },
          fullAccess: "Ability to create, edit, and delete all documents in the knowledge page",
        },
      },
    },
  },
  navMenu: { knowledge: "Knowledge" },
  helmet: "Knowledge",
};
