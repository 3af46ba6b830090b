/*
 * Assembles the English texts about employees from topic files into one default object. The
 * nesting here is the lookup path: `users:components.userSettings.form.fieldLabel.tagsEnabled`
 * goes through `components` into the spread `settingsParts`. Moving a part to another branch
 * therefore breaks the keys that point to it.
 */
import { actionParts, invite, modals } from "./en/actions.ts";
import { userDepartmentsTree, usersDepartmentsTree } from "./en/companyMap.ts";
import { form, formPages, ownForm } from "./en/form.ts";
import { filters, list, widgets } from "./en/list.ts";
import { boxes, info, leaders, lists } from "./en/profile.ts";
import { rolesBlock } from "./en/rights.ts";
import { notices, settings, settingsParts } from "./en/settings.ts";

/**
 * Groups that are spread put their own keys directly under `components` or `pages`, and a later
 * key replaces an equal earlier one, so names must stay distinct within each branch. The
 * `{{message}}` placeholders are filled by i18next: the value "Ann" gives "The employee 'Ann' is
 * successfully created".
 */
export default {
  components: {
    ...boxes,
    ...actionParts,
    ...settingsParts,
    filters,
    form,
    userDepartmentsTree,
    multiSelectField: { label: "Employees", placeholder: "Select employees" },
    singleSelectField: { label: "Employee", dialogTitle: "Select employee", placeholder: "Select employee" },
    singleSelectButton: { dialogTitle: "Select employee" },
  },
  own: { components: { form: ownForm } },
  module: {
    notification: {
      create: { message: "The employee '{{message}}' is successfully created" },
      update: { message: "The employee '{{message}}' is successfully updated" },
      delete: { message: "The employee '{{message}}' is successfully deleted" },
      invite: { title: "Invited", message: "The employee is successfully invited" },
    },
  },
  modals,
  notices,
  pages: { ...formPages, ...lists, info, invite, leaders, list, usersDepartmentsTree },
  rolesBlock,
  settings,
  widgets,
  navMenu: { users: "Employees" },
  helmet: "Employees",
};
