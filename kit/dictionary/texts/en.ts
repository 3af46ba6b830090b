/** What every dictionary says in the same words. */
export default {
  components: {
    actionMenu: { title: { edit: "Edit", copy: "Copy", delete: "Delete" } },
    form: {
      sectionTitle: { mainInfo: "Main information", note: "Notes" },
      fieldLabel: { name: "Name" },
    },
    forms: {
      validation: {
        name: { required: "Name is required field", max: "Name must be less 190 characters" },
        note: { max: "Note must not be more than 5000 characters" },
      },
    },
  },
  pages: { list: { sorting: { name: "Name", createdAt: "Created at", updatedAt: "Updated at" } } },
  module: {
    notification: {
      create: { title: "Created" },
      update: { title: "Updated" },
      delete: { title: "Deleted" },
      validation: { title: "Validation error" },
      error: { title: "Error" },
    },
  },
};
