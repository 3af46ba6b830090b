/**
 * Holds the English texts as a tree whose path is the key used in code:
 * genders:components.form.icons.male gives Male. The names under icons have to match those in
 * genderIcons, as the form builds its keys from them. Double braces mark the place where i18next
 * puts a value, so the value Other turns the create message into: The gender 'Other' is
 * successfully created. Renaming a key here means renaming it in the other languages and in the
 * code.
 */
export default {
  components: {
    multiSelectField: { label: "Genders", placeholder: "Select genders" },
    singleSelectField: { label: "Gender", dialogTitle: "Select gender", placeholder: "Select gender" },
    form: {
      fieldLabel: { icon: "Icon" },
      icons: { notSet: "Not set", male: "Male", female: "Female", other: "Other" },
    },
    forms: { validation: { icon: { required: "Icon is required field" } } },
  },
  pages: {
    create: {
      title: { addGender: "Add gender" },
      buttons: { backToGenders: "Back to genders" },
    },
    list: {
      pageTitle: { genders: "Genders" },
      tooltip: { reloadList: "Reload genders list", addGender: "Add gender" },
      inputPlaceholder: { search: "Search genders" },
    },
  },
  module: {
    notification: {
      create: { message: "The gender '{{message}}' is successfully created" },
      update: { message: "The gender '{{message}}' is successfully updated" },
      delete: { message: "The gender '{{message}}' is successfully deleted" },
    },
  },
  navMenu: { genders: "Genders" },
  rolesBlock: {
    title: "Genders",
    primary: { genders: { module: { read: "Genders, view", write: "Gender, create / edit / delete" } } },
    secondary: {
      genders: {
        module: {
          read: "Access to the Items page and information about genders.",
          write: "Ability to create, edit, delete genders.",
        },
      },
    },
  },
  helmet: "Genders",
};
