/**
 * Holds the English texts of the settings feature as one nested object, with the same key tree as
 * the Russian and Ukrainian ones, so a key added, renamed or removed here needs the same change
 * there. Names in double braces are placeholders and must keep their spelling in every language.
 * The limit of 190 characters is plain text in the message, so a different limit has to be written
 * into each translation. Under `rolesBlock`, `primary` has the short label of a permission and
 * `secondary` its description under the same path, so a new permission needs an entry in both.
 */
export default {
  components: {
    form: {
      validation: {
        companyName: { required: "Company name is required", max: "Company name must be less 190 characters" },
        ownerIsRequired: "Owner is required",
        roleIsRequired: "Role is required",
      },
      fieldLabel: {
        name: "Company name",
        owner: "Owner",
        role: "Role",
        language: "Language",
        defaultRole: "Default role",
        country: "Country",
      },
      buttonLabel: { save: "Save", change: "Change" },
      informText: {
        warningMsg:
          "You are one step away from transferring the company {{companyName}} in the Vorkan system to another employee!<br/><br/>Once this step is completed, you cannot undo it!<br/><br/>{{newOwnerName}} will receive the owner role and full rights to the {{companyName}} company in the Vorkan system.<br/><br/>Below, you can choose a new role for yourself.<br/><br/>Important: You may lose some existing rights and access!",
      },
      tooltip: { selectNewOwner: "Select new owner" },
    },
    SMTPPOP3Form: {
      button: { save: "Save", cancel: "Cancel" },
      inputLabel: {
        email: "Email",
        password: "Password",
        smtpDomain: "SMTP domain",
        smtpPort: "SMTP port",
        pop3Domain: "POP3 domain",
        pop3Port: "POP3 port",
      },
      validation: {
        smptDomRequired: "SMTP domain is required",
        pop3DomRequired: "POP3 domain is required",
        emailRequired: "Email is required",
        password: { required: "Password is required" },
        pop3PortRequired: "POP3 port is required",
        pop3PortMatchMessage: "POP3 port must be a number",
        smptPortRequired: "SMTP port is required",
        smptPortMatchMessage: "SMTP port must be a number",
      },
    },
    calendarAccountList: {
      title: "Calendar accounts",
      status: "Status: {{status}}",
      create: "Create: {{create}}",
      update: "Update: {{update}}",
    },
    emailsAccountsList: {
      title: "Email accounts",
      status: "Status: {{status}}",
      create: "Create: {{create}}",
      update: "Update: {{update}}",
    },
    SMTPPOP3Dialog: { title: "Add a mailbox", infoText: "Enter the details that your mail provider gave you" },
    pagesList: { menuItem: { email: "Email", calendar: "Calendar" } },
    childrenBlock: {
      alert: "This section does not contain settings",
      selectOne: "To configure this section, select one of the items below",
    },
    settingsInfoPage: { searchNotFound: "Select configuration element in the tree to edit its settings" },
    settingsTree: { searchNotFound: "Nothing to show" },
  },
  pages: {
    edit: { buttons: { backToSettings: "Back to settings" } },
    calendar: { button: { addGoogleAcc: "Add a Google account" } },
    emails: { button: { addGoogleAcc: "Add a Google account" } },
    roles: { title: "Roles" },
    info: {
      tooltip: { editSettings: "Edit settings" },
      title: "Settings",
      tab: { label: { main: "Main", owner: "Owner" } },
      textField: { placeholder: { search: "Search" } },
    },
  },
  modals: { delete: { title: "Delete account?", subtitle: "The account will be disconnected from the company" } },
  module: {
    notification: {
      update: { title: "Settings", message: "Settings updated" },
      validation: { title: "Validation Error" },
    },
    title: "Settings",
    menuDrawer: { title: { menu: "Menu" } },
  },
  navMenu: { settings: "Settings" },
  helmet: "Settings",
  rolesBlock: {
    title: "Settings",
    primary: {
      settings: {
        notifications: { write: "Settings, access to notification settings" },
        modules: { write: "Settings, access to partition settings" },
        main: { write: "Settings, access to the main system settings" },
      },
    },
    secondary: {
      settings: {
        notifications: { write: "Ability to see and change notification settings in the Settings section." },
        modules: { write: "Ability to view and change partition settings in the Settings section." },
        main: { write: "Ability to view and change the General settings in the Settings section." },
      },
    },
  },
};
