/**
 * Holds the English texts of the departments section, addressed by paths such as
 * "departments:navMenu.departments", which the section's routes use as their title. The Russian
 * and Ukrainian files repeat the same key tree, so a key added, renamed or moved here has to
 * change there too. The notifications contain the i18next placeholder {{message}}, whose name must
 * match the value passed at translation. Go by the text, not the key: "candidatesVacancies" is
 * worded as employees and vacancies.
 */
export default {
  components: {
    multiSelectField: { label: "Departments", placeholder: "Select departments" },
    singleSelectField: { label: "Department", dialogTitle: "Select department", placeholder: "Select department" },
    form: { fieldLabel: { headUser: "Supervisor", parent: "Parent department" } },
  },
  pages: {
    create: {
      title: { addDepartment: "Add Department" },
      buttons: { backToDepartments: "Back to departments" },
    },
    list: {
      pageTitle: { departments: "Departments" },
      tooltip: {
        reloadList: "Reload departments list",
        addDepartment: "Add department",
        candidatesVacancies: "Employees / Vacancies",
        departmentsTree: "Company Map",
      },
      inputPlaceholder: { search: "Search departments" },
      title: { returnToTitle: "Back to departments" },
    },
  },
  module: {
    notification: {
      create: { message: "The department '{{message}}' is successfully created" },
      update: { message: "The department '{{message}}' is successfully updated" },
      delete: { message: "The department '{{message}}' is successfully deleted" },
    },
  },
  navMenu: { departments: "Departments" },
  rolesBlock: {
    title: "Departments",
    primary: {
      departments: { module: { read: "Departments, view", write: "Departments, create / edit / delete" } },
    },
    secondary: {
      departments: {
        module: {
          read: "Access the Departments page and information about departments.",
          write: "Ability to create, edit, delete departments.",
        },
      },
    },
  },
  helmet: "Departments",
};
