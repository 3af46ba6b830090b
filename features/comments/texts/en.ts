/**
 * Holds the English texts of the comments as a nested object. Its keys form the paths used for
 * lookup, such as `components.sideBar.tabs.label.files` for a tab, so renaming a key means
 * changing its callers too. The titles for copying are keyed by `users` and `candidates`, the same
 * targets for which the store can copy files. `{{message}}` is a placeholder that i18next fills
 * in, so its name must stay as it is.
 */
export default {
  components: {
    sideBar: {
      title: "Comments",
      scrollDown: "scroll down",
      alert: { noComments: "No comments yet" },
      tabs: { label: { comments: "Comments", files: "Files" } },
    },
    filesActionMenu: {
      title: {
        view: "Information",
        copy: { users: "Copy to employee files", candidates: "Copy to candidate files" },
        download: "Download",
        goToComment: "Go to comment",
      },
    },
    form: {
      textArea: { placeholder: "Enter message", buttons: { send: "Send", attach: "Attach files" } },
      validation: { text: { required: "Text is required", max: "A comment holds up to 10 000 characters" } },
    },
    comment: { edited: "Edited", unsaved: "Changes not saved", cancelButton: { cancel: "Cancel" }, deletedEmployee: "Deleted employee" },
    uploadField: { dropFiles: "Drop files here" },
  },
  module: {
    notification: {
      create: { title: "Comment created", message: 'The comment "{{message}}" is successfully created' },
      update: { title: "Comment updated", message: 'The comment "{{message}}" is successfully updated' },
      delete: { title: "Comment deleted", message: 'The comment "{{message}}" is successfully deleted' },
      copy: { title: "File copied", message: "“{{message}}” now lies among the files too" },
      validation: { title: "Error" },
    },
  },
};
