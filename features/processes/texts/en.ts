/*
 * Assembles the English texts of processes from the parts in `en/` and adds the short ones
 * directly. The feature descriptor imports this module by language code and components look texts
 * up by path, so "processes:navMenu.group" yields "Processes". Renaming a key here therefore
 * breaks each place that spells out its path.
 */
import { form } from "./en/form.ts";
import { notices, processesSettings } from "./en/notices.ts";
import { rolesBlock } from "./en/rights.ts";
import { assigned, assignedViews, templateViews } from "./en/views.ts";

/**
 * The views are spread first, so a later key of the same name, such as `form` or `filters`, would
 * replace theirs completely, since spreading does not merge nested objects. Placeholders such as
 * `{{message}}` are filled in at translation time and must keep their exact names, also in other
 * languages.
 */
export default {
  components: {
    ...templateViews,
    ...assignedViews,
    actionMenu: { title: { assign: "Assign process" } },
    filters: {
      dropdownLabel: { status: "Status" },
      dropdownPlaceholder: { status: "Select status" },
      responsibleUsers: { label: "Responsible employees" },
      statusType: { active: "Started", completed: "Finished" },
    },
    form,
    multiSelectField: { label: "Processes", placeholder: "Select processes" },
    singleSelectField: { label: "Process", placeholder: "Select process", dialogTitle: "Select process" },
    processesSettings,
  },
  modals: {
    assign: {
      title: "Assign process",
      button: { cancel: "Cancel", assign: "Assign" },
      validation: { user: { required: "Employee is required field" }, process: { required: "Process is required field" } },
    },
  },
  pages: {
    create: { title: { addProcess: "Add process" }, buttons: { backToProcesses: "Back to processes" } },
    edit: { buttons: { backToProcesses: "Back to process" } },
    info: { goBackButtonTitle: "Back to processes" },
    list: {
      pageTitle: { processes: "Processes" },
      inputPlaceholder: { search: "Search processes" },
      tooltip: { reloadList: "Reload processes page", addProcess: "Add process" },
      columnTitle: { name: "Name" },
    },
  },
  module: {
    notification: {
      create: { title: "Created", message: "The process '{{message}}' is successfully created" },
      update: { title: "Updated", message: "The process '{{message}}' is successfully updated" },
      delete: { title: "Deleted", message: "The process '{{message}}' is successfully deleted" },
    },
  },
  assigned,
  notices,
  navMenu: { group: "Processes", list: "List", assigned: "Active" },
  rolesBlock,
  settings: { tab: { processes: "Processes", notifications: "Notifications" } },
  helmet: "Processes",
};
