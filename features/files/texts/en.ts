/**
 * Holds the English texts of the "files" namespace, which code addresses by path, as in
 * "files:components.uploadField.unreadable". The Russian and Ukrainian files have the same tree of
 * keys, so a key has to be added, renamed or removed in all three. Names in double braces are
 * filled in by the caller and must stay as they are: with `size` "10 MB", `tooLarge` reads "A file
 * can have at most 10 MB". The 30 days of the trash and the 190 characters of a folder name are
 * plain words here, so changing those limits elsewhere does not update them.
 */
export default {
  navMenu: { files: "Files" },
  helmet: "Files",
  components: {
    avatar: {
      upload: "Upload avatar",
      change: "Change avatar",
      zoom: "Zoom",
      buttons: { cancel: "Cancel", update: "Select new", submit: "Submit", remove: "Remove avatar" },
      remove: {
        title: "Remove avatar?",
        message: "Are you sure you want to remove this picture? The operation cannot be undone.",
        confirm: "Remove",
      },
    },
    uploadField: {
      dropFiles: "Drop files here",
      tooLarge: "A file can have at most {{size}}",
      unreadable: "The file cannot be read. If it is a folder, select the files in it",
      savedLater: "Saved as soon as all files are there",
      button: { selectFiles: "Select files" },
      infoText: {
        noFiles: {
          candidates: "Now this candidate does not have any files. You can add them manually",
          users: "Now this employee does not have any files. You can add them manually",
          inventories: "Now this item does not have any files. You can add them manually",
        },
      },
    },
    filesCard: { name: "File name", tooltip: { save: "Save file" } },
    actionMenu: {
      title: { info: "Info", download: "Download", restore: "Restore", moveToTrash: "Move to trash" },
      message: { moveToTrash: "Are you sure you want to move this file to the trash?" },
    },
    listViewActionMenu: {
      title: { view: "View", info: "Info", edit: "Edit", download: "Download", delete: "Delete" },
    },
    itemTile: { updatedAt: "Updated:" },
    listViewBox: { title: "Files", buttons: { showFullList: "Show full list" } },
    listWithActionMenu: { alert: { noItems: "No files yet" }, title: { loadMore: "Load more" } },
    infoModal: { name: "Name: {{name}}", size: "Size: {{size}}", format: "Format: {{format}}", createdBy: "Owner: {{createdBy}}" },
    systemFolders: { candidates: "Candidates' files", users: "Employees' files", comments: "Files of comments", avatar: "Avatars" },
    filters: { tab: { navigation: "Navigation", filters: "Filters" } },
    filesNavigation: { home: "Home", personal: "Personal", trash: "Trash", storage: "Storage" },
    typesMultiSelectField: {
      label: "Types",
      placeholder: "Select types",
      application: "Application",
      audio: "Audio",
      text: "Text",
      video: "Video",
      image: "Image",
      font: "Font",
    },
    breadcrumbs: { label: "Path", expand: "Show the whole path" },
    directoryItem: { system: "System folder", updatedAt: "Updated:" },
    directoryActionMenu: { open: "Open folder", rename: "Rename folder", delete: "Delete folder" },
    sortingActionMenu: { item: { text: { name: "Name", date: "Last modified" } } },
    info: { title: "File details", size: "Size", format: "Type", createdBy: "Created by" },
    storageBar: { title: "Used {{used}} from {{total}}" },
    filesAssignment: { direct: "Files section", avatar: "Avatars", file: "Other sections", poster: "Poster" },
    viewer: {
      close: "Close",
      zoom: "Zoom",
      previous: "Previous file",
      next: "Next file",
      download: "Download",
      failed: "The file could not be loaded",
    },
  },
  pages: {
    user: { title: "Files", back: "Back to {{name}}", reload: "Reload employee files list" },
    list: {
      pageTitle: { files: "Files" },
      inputPlaceholder: { search: "Search files" },
      tooltip: { addFile: "Add file", addDirectory: "Add folder", reloadList: "Reload files page", search: "Search files", info: "Info" },
    },
    trash: { list: { informText: { trash: "Items in trash will be deleted after 30 days" } } },
    storage: { tabs: { modules: "Modules", users: "Employees" }, list: { title: { name: "Name", size: "Size" } } },
  },
  modals: {
    info: { title: "File information" },
    directory: {
      title: { add: "Add directory", edit: "Edit directory" },
      buttons: { cancel: "Cancel", submit: "Submit" },
      inputTextField: { label: "Name" },
      validation: { name: { required: "Name is required", max: "Name must be less 190 characters" } },
    },
  },
  rolesBlock: {
    title: "Files",
    primary: {
      files: { module: { read: "Files, view", write: "Files, create, delete" }, information: { other: { download: "Files, download" } } },
    },
    secondary: {
      files: {
        module: {
          read: "Access to the Files page and information about files.",
          write: "Ability to create and delete files on the Files page.",
        },
        information: { other: { download: "Ability to download files on the Files page." } },
      },
    },
  },
  module: {
    notification: {
      delete: { message: "File was deleted" },
      moveToTrash: { title: "Moved to trash", message: "File was moved to trash" },
      restore: { title: "Restored", message: "File was restored" },
      create: { message: "{{message}}" },
      update: { message: "{{message}}" },
      validation: { title: "Validation error" },
    },
  },
};
