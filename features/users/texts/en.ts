import { actionParts, invite, modals } from "./en/actions.ts";
import { userDepartmentsTree, usersDepartmentsTree } from "./en/companyMap.ts";
import { formPages } from "./en/form.ts";
import { boxes, info, leaders } from "./en/profile.ts";

export default {
  components: {
    ...boxes,
    ...actionParts,
    userDepartmentsTree,
    multiSelectField: { label: "Employees", placeholder: "Select employees" },
    singleSelectField: { label: "Employee", dialogTitle: "Select employee", placeholder: "Select employee" },
    singleSelectButton: { dialogTitle: "Select employee" },
  },
  module: {
    notification: {
      create: { title: "Created", message: "The employee '{{message}}' is successfully created" },
      update: { title: "Updated", message: "The employee '{{message}}' is successfully updated" },
      delete: { title: "Deleted", message: "The employee '{{message}}' is successfully deleted" },
      validation: { title: "Validation error" },
      error: { title: "Error" },
    },
  },
  modals,
  pages: { ...formPages, info, invite, leaders, usersDepartmentsTree },
  navMenu: { users: "Employees" },
  helmet: "Employees",
};
