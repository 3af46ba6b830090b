/**
 * Provides the English texts for policy types: the names of the icons, the form and its
 * validation, the select fields, the pages and the notifications. Icon names describe the picture
 * and not its use, so timeToLeave reads "Car" and selfImprovement reads "Leaf". The keys
 * supervisor, groupHead, departmentHead and particular also occur as kinds of responsible employee
 * in the policy texts, where they have other wording. Notifications put the value message between
 * quotes.
 */
export const types = {
  icons: {
    circle: "Circle",
    localHospital: "First aid",
    timeToLeave: "Car",
    accountBalanceWallet: "Wallet",
    flight: "Plane",
    localAtm: "Money",
    selfImprovement: "Leaf",
    vaccines: "Syringe",
    supervisor: "Supervisor",
    groupHead: "Group",
    departmentHead: "Department",
    particular: "Person",
    rule: "List",
  },
  components: {
    form: { fieldLabel: { icon: "Icon" } },
    forms: {
      validation: {
        name: { required: "Policy type name is required field", max: "Policy type name must be less 190 characters" },
        icon: { required: "Icon is required field" },
      },
    },
    singleSelectField: { label: "Policy type", placeholder: "Select policy type", dialogTitle: "Select policy type" },
    multiSelectField: { label: "Policy types", placeholder: "Select policy types" },
  },
  pages: {
    create: { title: { addType: "Add policy type" }, buttons: { backToTypes: "Back to policy types" } },
    list: {
      pageTitle: { types: "Types" },
      inputPlaceholder: { search: "Search policy types" },
      tooltip: { reloadList: "Reload policy types list", addType: "Add policy type" },
    },
  },
  module: {
    notification: {
      create: { message: "The policy type '{{message}}' is successfully created" },
      update: { message: "The policy type '{{message}}' is successfully updated" },
      delete: { message: "The policy type '{{message}}' is successfully deleted" },
    },
  },
};
