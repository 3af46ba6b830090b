/**
 * English texts for tags: pickers, form, pages, notifications and the descriptions of permissions.
 * The keys `users` and `candidates` are looked up by record type in `TagsApplicationSelectField`,
 * so a type added there needs a text under the same key here. Under `rolesBlock`, the nesting
 * `tags`, `module`, `read` follows the permission `tags.module.read` that the tag filters require.
 * `navMenu.tags` also serves as the title in the routes.
 */
export default {
  components: {
    multiSelectField: { label: "Tags", placeholder: "Select tags" },
    singleSelectField: { label: "Tag", dialogTitle: "Select tag", placeholder: "Select tag" },
    tagsApplicationSelectField: {
      label: "Applications",
      placeholder: "Select applications",
      users: "Employees",
      candidates: "Candidates",
    },
    form: { fieldLabel: { colorIndicator: "Color indicator" } },
    forms: { validation: { color: { required: "Color is required field" } } },
  },
  pages: {
    create: {
      title: { addTag: "Add Tag" },
      buttons: { backToTags: "Back to tags" },
    },
    list: {
      pageTitle: { tags: "Tags" },
      tooltip: { reloadList: "Reload tags list", addTag: "Add tag" },
      inputPlaceholder: { search: "Search tags" },
    },
  },
  module: {
    notification: {
      create: { message: "The tag '{{message}}' is successfully created" },
      update: { message: "The tag '{{message}}' is successfully updated" },
      delete: { message: "The tag '{{message}}' is successfully deleted" },
    },
  },
  navMenu: { tags: "Tags" },
  rolesBlock: {
    title: "Tags",
    primary: { tags: { module: { read: "Tags, view", write: "Tags, create / edit / delete" } } },
    secondary: {
      tags: {
        module: {
          read: "Access the Tags page and information about tags.",
          write: "Ability to create, edit, delete tags.",
        },
      },
    },
  },
  helmet: "Tags",
};
