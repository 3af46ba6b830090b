/*
 * Assembles the Russian texts about employees, with the same branches as the English object.
 * Components look texts up by key without regard to language, so a key added, moved or renamed in
 * one language has to be treated the same way in the other. Only the words differ.
 */
import { actionParts, invite, modals } from "./ru/actions.ts";
import { userDepartmentsTree, usersDepartmentsTree } from "./ru/companyMap.ts";
import { form, formPages, ownForm } from "./ru/form.ts";
import { filters, list, widgets } from "./ru/list.ts";
import { boxes, info, leaders, lists } from "./ru/profile.ts";
import { rolesBlock } from "./ru/rights.ts";
import { notices, settings, settingsParts } from "./ru/settings.ts";

/**
 * Placeholder names such as `{{message}}` stay in English, because i18next matches them to the
 * names of the values passed; a translated name would not be filled. The sentence around them may
 * be reordered freely.
 */
export default {
  components: {
    ...boxes,
    ...actionParts,
    ...settingsParts,
    filters,
    form,
    userDepartmentsTree,
    multiSelectField: { label: "Сотрудники", placeholder: "Выберите сотрудников" },
    singleSelectField: { label: "Сотрудник", dialogTitle: "Выберите сотрудника", placeholder: "Выберите сотрудника" },
    singleSelectButton: { dialogTitle: "Выберите сотрудника" },
  },
  own: { components: { form: ownForm } },
  module: {
    notification: {
      create: { message: "Сотрудник «{{message}}» создан" },
      update: { message: "Данные сотрудника «{{message}}» обновлены" },
      delete: { message: "Сотрудник «{{message}}» удален" },
      invite: { title: "Приглашен", message: "Сотрудник приглашен" },
    },
  },
  modals,
  notices,
  pages: { ...formPages, ...lists, info, invite, leaders, list, usersDepartmentsTree },
  rolesBlock,
  settings,
  widgets,
  navMenu: { users: "Сотрудники" },
  helmet: "Сотрудники",
};
