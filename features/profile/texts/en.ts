/*
 * Holds the English texts of the profile feature as one nested object, to which the permission
 * texts are added as `rolesBlock`. Components find a text by its path after the namespace:
 * "profile:widgets.availableDays" in the widget of available days leads to `widgets.availableDays`
 * here. The Russian and Ukrainian objects repeat the same nesting, so a key that is added, moved
 * or renamed here needs the same change there, and in the code that spells out the path.
 */
import { rolesBlock } from "./en/rights.ts";

/**
 * Names in double braces are filled in by the caller and must keep their spelling, since i18next
 * matches them by name: with `message` set to "X", `createIntegration` reads "X integration token
 * is successfully created". Search by key rather than by wording, because the two can differ: the
 * tab `accruals` is labelled "Requests" and `fields` is labelled "Additional". In `availableDays`,
 * `title` is the fallback for a widget without its own name, and `text` consists of the policy
 * name alone, as the widget shows the number of days separately.
 */
export default {
  components: {
    mainToolsMenu: { menuItemLabel: { profile: "Profile", exitApp: "Exit App" } },
    profileQuizSurveyTabPanel: {
      evaluatee: "About {{name}}",
      columnTitle: { name: "Name", created: "Assigned", assignedBy: "Assigned by" },
      quizzesType: { responsible: "Responsible in tests", myQuizzes: "My tests" },
      tooltip: { quiz: "Start", survey: "Start" },
    },
    profileFileTabPanel: { button: { selectFiles: "Upload files" } },
    profileProcessTabPanel: {
      processType: { responsible: "Responsible in processes", myProcess: "My processes" },
    },
    profileIntegrationTabPanel: {
      tenantId: "Organization ID",
      iconTooltip: {
        copyClientId: "Copy ID",
        copyToken: "Copy token",
        disintegrate: "Disintegrate",
        update: "Update token",
        createToken: "Create token",
      },
      tooltip: { tokenCopied: "Token copied", clientIdCopied: "Organization ID copied" },
      confirm: {
        disintegrate: {
          title: "Disintegrate",
          message: "Are you sure you want to disintegrate the integration? You will have to reconnect it if you want to restore it.",
          button: { caption: "Disintegrate", cancel: "Cancel" },
        },
      },
    },
    profileInventoryTabPanel: { iconTooltip: { label: "Inventory" } },
  },
  modals: {
    changePassword: {
      form: {
        inputLabel: { password: "Password", confirm: "Confirm password" },
        validation: {
          password: { required: "Password is required field" },
          confirm: { required: "Confirm password is required field", match: "Passwords are not equal" },
        },
      },
    },
  },
  module: {
    notification: {
      update: { message: "Profile data updated successfully" },
      createIntegration: { title: "Created", message: "{{message}} integration token is successfully created" },
      updateIntegration: { title: "Updated", message: "{{message}} integration token is successfully updated" },
      deleteIntegration: { title: "Deleted", message: "{{message}} integration successfully deleted" },
      validation: { title: "Validation" },
    },
  },
  pages: {
    edit: { buttons: { backToProfile: "Back to profile" } },
    info: {
      pageTitle: { settings: "Settings" },
      tooltip: { edit: "Edit profile", settings: "Settings" },
      tabs: {
        personal: "Personal",
        notifications: "Notifications",
        files: "Files",
        accruals: "Requests",
        fields: "Additional",
        groups: "Groups",
        quiz: "Tests",
        survey: "Forms",
        processes: "Processes",
        leaveHistory: "Time off history",
        inventories: "Inventories",
        password: "Password",
        integrations: "Integrations",
      },
      goBackButtonTitle: "Go back to profile",
    },
  },
  widgets: {
    availableDays: {
      title: "Available time offs",
      name: "Available time offs",
      empty: "No available Time-offs",
      text: "{{policyName}}",
      buttons: { addRequest: "Add request" },
    },
  },
  rolesBlock,
  helmet: "Profile",
};
