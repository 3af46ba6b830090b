/**
 * Holds the English texts for question collections: form labels, validation messages, the tree and
 * page titles. The parent object places them under `collections`, and the nesting of the keys
 * forms the lookup path.
 */
export default {
  components: {
    form: { fieldLabel: { title: "Title" } },
    forms: { validation: { title: { required: "Title is required field", max: "Title must be less 190 characters" } } },
    selectField: { label: "Parent collection", placeholder: "Select collection" },
    tree: { edit: "Edit", none: "No collection", empty: "There are no collections yet" },
  },
  pages: {
    list: { pageTitle: { collections: "Collections" }, tooltip: { addCollection: "Add collection" } },
    create: { title: { addCollection: "Add collection" }, buttons: { backToCollections: "Back to questions" } },
    info: { goBackButtonTitle: "Back to questions" },
  },
};
