/*
 * Assembles the Russian texts of the candidates feature into one object from the parts in the ru
 * folder, and adds the short texts for statuses, notifications and navigation itself. Its nesting
 * is the key path that components look up, such as constants.status.archiveAction.
 */
import { boxes } from "./ru/boxes.ts";
import { form, formParts } from "./ru/form.ts";
import { hiringParts } from "./ru/hirings.ts";
import { history } from "./ru/history.ts";
import { filters, listParts, list } from "./ru/list.ts";
import { modals } from "./ru/modals.ts";
import { pages } from "./ru/pages.ts";
import { rolesBlock } from "./ru/rights.ts";
import { candidatesSettings, settings, widgets } from "./ru/settings.ts";

/**
 * The spreads put the keys of each part directly under components, so a key that occurs in two
 * parts silently keeps the later value. list goes under pages instead.
 */
export default {
  components: { ...boxes, ...formParts, ...hiringParts, ...listParts, candidatesSettings, filters, form, history },
  constants: {
    status: {
      activateAction: "Активировать",
      archiveAction: "Архивировать",
      active: "Активный",
      archived: "Архивный",
      started: "Начато",
      assigned: "Назначено",
      completed: "Завершено",
      inReview: "На проверке",
    },
  },
  modals,
  module: {
    notification: {
      create: { message: "Кандидат «{{message}}» создан" },
      update: { message: "Кандидат «{{message}}» обновлен" },
      delete: { message: "Кандидат «{{message}}» удален" },
      validation: { title: "Проверьте введенные данные" },
      error: { parseCvErrorMessage: "При обработке резюме произошла ошибка" },
    },
  },
  navMenu: { candidates: "Кандидаты" },
  helmet: "Кандидаты",
  pages: { ...pages, list },
  rolesBlock,
  settings,
  widgets,
};
