/**
 * Holds the English wording for roles: form, confirmation dialogs, pickers, list and creation
 * pages, notifications, menu and the roles permission group. Code finds a text by its path, such
 * as "roles:components.form.confirmModal.check.title", so renaming or moving a key breaks the
 * lookup without a type error there. The branches check, uncheck and recruiter match the values
 * that the confirmation hooks accept. Names in double braces, such as {{permissions}} and
 * {{message}}, are filled in by i18next and have to stay unchanged. The confirmation descriptions
 * carry no final punctuation, because the dialog adds a colon when a list of permissions follows.
 */
export default {
  components: {
    form: {
      fieldLabel: {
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
    },
    forms: {
      validation: {
        permissions: { minLength: "At least 1 permission must be selected" },
      },
    },
    multiSelectField: { label: "Roles", placeholder: "Select roles" },
    singleSelectField: { label: "Role", dialogTitle: "Role", placeholder: "Select role" },
  },
  pages: {
    create: { title: { addRole: "Add Role" }, buttons: { backToRoles: "Back to roles" } },
    list: {
      pageTitle: { roles: "Roles" },
      tooltip: { reloadList: "Reload roles list", addRole: "Add role" },
      inputPlaceholder: { search: "Search roles" },
    },
  },
  module: {
    notification: {
      create: { message: "The role '{{message}}' is successfully created" },
      update: { message: "The role '{{message}}' is successfully updated" },
      delete: { message: "The role '{{message}}' is successfully deleted" },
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
