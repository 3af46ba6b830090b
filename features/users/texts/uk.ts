/*
 * Puts the Ukrainian texts for employees together from the files in `uk` into one default export.
 * The shape of that object decides the paths by which texts are found, such as
 * `users:components.filters.type` or `users:widgets.todayBirthDays`.
 */
import { actionParts, invite, modals } from "./uk/actions.ts";
import { userDepartmentsTree, usersDepartmentsTree } from "./uk/companyMap.ts";
import { form, formPages, ownForm } from "./uk/form.ts";
import { filters, list, widgets } from "./uk/list.ts";
import { boxes, info, leaders, lists } from "./uk/profile.ts";
import { rolesBlock } from "./uk/rights.ts";
import { notices, settings, settingsParts } from "./uk/settings.ts";

/**
 * Spread groups lose their own name: `boxes.candidateBox` becomes `components.candidateBox`, and
 * `lists.surveys` becomes `pages.surveys`. Their keys therefore must not clash, because a later
 * entry silently replaces an earlier one of the same name.
 */
export default {
  components: {
    ...boxes,
    ...actionParts,
    ...settingsParts,
    filters,
    form,
    userDepartmentsTree,
    multiSelectField: { label: "Співробітники", placeholder: "Виберіть співробітників" },
    singleSelectField: { label: "Співробітник", dialogTitle: "Виберіть співробітника", placeholder: "Виберіть співробітника" },
    singleSelectButton: { dialogTitle: "Виберіть співробітника" },
  },
  own: { components: { form: ownForm } },
  module: {
    notification: {
      create: { message: "Співробітника «{{message}}» створено" },
      update: { message: "Дані співробітника «{{message}}» оновлено" },
      delete: { message: "Співробітника «{{message}}» видалено" },
      invite: { title: "Запрошено", message: "Співробітника запрошено" },
    },
  },
  modals,
  notices,
  pages: { ...formPages, ...lists, info, invite, leaders, list, usersDepartmentsTree },
  rolesBlock,
  settings,
  widgets,
  navMenu: { users: "Співробітники" },
  helmet: "Співробітники",
};
