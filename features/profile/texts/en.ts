export default {
  components: { mainToolsMenu: { menuItemLabel: { profile: "Profile", exitApp: "Exit App" } } },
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
  helmet: "Profile",
};
