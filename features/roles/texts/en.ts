export default {
  components: {
    actionMenu: { title: { edit: "Edit", copy: "Copy", delete: "Delete" } },
    form: {
      sectionTitle: { mainInfo: "Main information", note: "Notes" },
      fieldLabel: {
        name: "Name",
        permissions: "Permissions",
        superUser: "Super employee ( max access to all modules )",
        recruiter: "Recruiter ( access for recruiters permissions )",
      },
      placeholder: { selectPermissions: "Select permissions" },
      search: { placeholder: "Search permission" },
      noPermissionsFound: "No permissions found",
      informText: { noPermissions: "Role should have one permission" },
      permission: { dependencies: "Depends on: {{permissions}}" },
      tooltip: {
        recruiter: "This role is paid",
        isRecruiter: "Available only for recruiters",
        isSuperUser: "Available only for super employees",
      },
      confirmModal: {
        check: {
          title: "Are you sure?",
          description: "When this permission is activated, the associated permission will be activated automatically",
        },
        uncheck: {
          title: "Are you sure?",
          description: "When this permission is deactivated, the associated permission will be deactivated automatically",
        },
        recruiter: {
          title: "Are you sure?",
          description: "When the recruiter status is deactivated, recruiter permissions will be automatically deactivated as well",
        },
      },
      validation: {
        name: { required: "Name is required field", max: "Name must be less 190 characters" },
        permissions: { minLength: "At least 1 permission must be selected" },
        note: { max: "Note must not be more than 5000 characters" },
      },
      buttonLabel: { save: "Save", cancel: "Cancel" },
    },
    multiSelectField: { label: "Roles", placeholder: "Select roles" },
    singleSelectField: { label: "Role", dialogTitle: "Role", placeholder: "Select role" },
  },
  pages: {
    create: { title: { addRole: "Add Role" }, buttons: { backToRoles: "Back to roles" } },
    edit: { buttons: { backToRoles: "Back to roles" } },
    list: {
      pageTitle: { roles: "Roles" },
      sorting: { name: "Name", createdAt: "Created at", updatedAt: "Updated at" },
      actionsMenuItem: { edit: "Edit", delete: "Delete" },
      tooltip: { reloadList: "Reload roles list", addRole: "Add role", sorting: "Sorting" },
      inputPlaceholder: { search: "Search roles" },
    },
  },
  module: {
    notification: {
      create: { title: "Created", message: "The role '{{message}}' is successfully created" },
      update: { title: "Updated", message: "The role '{{message}}' is successfully updated" },
      delete: { title: "Deleted", message: "The role '{{message}}' is successfully deleted" },
      validation: { title: "Validation error" },
      error: { title: "Error" },
    },
  },
  navMenu: { roles: "Roles" },
  rolesBlock: {
    title: "Roles",
    primary: { roles: { module: { read: "Roles, view", write: "Roles, create / edit / delete" } } },
    secondary: {
      roles: {
        module: {
          read: "Access the Roles page and information about the roles.",
          write: "Ability to create, edit, delete roles.",
        },
      },
    },
  },
  helmet: "Roles",
};
