/**
 * Holds the English texts for employment types as one nested object, in which the property path is
 * the key of a text, such as `pages.list.pageTitle.employments`. The Russian and Ukrainian objects
 * have the same tree, so a key added, renamed or moved here needs the same change in both.
 * `{{message}}` in the notifications is a placeholder, not text, and has to keep its exact name.
 * Under `rolesBlock`, `primary` holds short permission labels and `secondary` the sentences that
 * explain them.
 */
export default {
  components: {
    multiSelectField: {
      label: "Employment types",
      placeholder: "Select employment types",
      filters: { notSelected: "Not selected" },
    },
    singleSelectField: {
      label: "Employment type",
      dialogTitle: "Select employment type",
      placeholder: "Select employment type",
    },
  },
  pages: {
    create: {
      title: { addEmployment: "Add Employment type" },
      buttons: { backToEmployments: "Back to employment types" },
    },
    list: {
      pageTitle: { employments: "Employment types" },
      tooltip: { reloadList: "Reload employment types list", addEmployment: "Add employment type" },
      inputPlaceholder: { search: "Search employment type" },
    },
  },
  module: {
    notification: {
      create: { message: "The employment type '{{message}}' is successfully created" },
      update: { message: "The employment type '{{message}}' is successfully updated" },
      delete: { message: "The employment type '{{message}}' is successfully deleted" },
    },
  },
  navMenu: { employments: "Employment types" },
  rolesBlock: {
    title: "Employment types",
    primary: {
      employments: { module: { read: "Employment types, view", write: "Employment types, create/edit/delete" } },
    },
    secondary: {
      employments: {
        module: {
          read: "Access to the Employment types page and information about employment types.",
          write: "Ability to create, edit, and delete employment types.",
        },
      },
    },
  },
};
