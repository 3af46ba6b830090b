/*
 * Builds the Ukrainian texts of the candidates feature as one object, joining the parts from the
 * uk folder with the short texts for statuses, notifications and navigation. The key paths equal
 * those of ru.ts at this level, so the same lookup works in both languages.
 */
import { boxes } from "./uk/boxes.ts";
import { form, formParts } from "./uk/form.ts";
import { hiringParts } from "./uk/hirings.ts";
import { history } from "./uk/history.ts";
import { filters, listParts, list } from "./uk/list.ts";
import { modals } from "./uk/modals.ts";
import { pages } from "./uk/pages.ts";
import { rolesBlock } from "./uk/rights.ts";
import { candidatesSettings, settings, widgets } from "./uk/settings.ts";

/**
 * Parts spread under components share one level of keys, and a later part would overwrite an equal
 * key of an earlier one. pages receives list as an additional page.
 */
export default {
  components: { ...boxes, ...formParts, ...hiringParts, ...listParts, candidatesSettings, filters, form, history },
  constants: {
    status: {
      activateAction: "Активувати",
      archiveAction: "Архівувати",
      active: "Активний",
      archived: "Архівний",
      started: "Розпочато",
      assigned: "Призначено",
      completed: "Завершено",
      inReview: "На перевірці",
    },
  },
  modals,
  module: {
    notification: {
      create: { message: "Кандидата «{{message}}» створено" },
      update: { message: "Кандидата «{{message}}» оновлено" },
      delete: { message: "Кандидата «{{message}}» видалено" },
      validation: { title: "Перевірте введені дані" },
      error: { parseCvErrorMessage: "Під час обробки резюме сталася помилка" },
    },
  },
  navMenu: { candidates: "Кандидати" },
  helmet: "Кандидати",
  pages: { ...pages, list },
  rolesBlock,
  settings,
  widgets,
};
