/*
 * Merges the Ukrainian topic modules into a default export with the same top-level keys and
 * nesting as the Russian one, so one key path works in both languages.
 */
import { calendarList, calendarParts } from "./uk/calendar.ts";
import { creationVariantFields, eventForm, eventInfo, eventList, infoBox, mail, manageRecurrenceEvent } from "./uk/dialogs.ts";
import { constants, recurrenceFields, recurrenceTooltip } from "./uk/recurrence.ts";
import { rolesBlock } from "./uk/rights.ts";
import { accounts, eventsSettings, notices, widgets } from "./uk/settings.ts";
import { types } from "./uk/types.ts";

/**
 * The inner spread of eventInfo.tooltip keeps the existing hints while recurrence is added; the
 * outer spread alone would let the new tooltip object replace them. recurrenceFields goes to
 * components, whereas recurrenceTooltip from the same module goes into the modal.
 */
export default {
  constants,
  components: { ...calendarParts, recurrenceFields, creationVariantFields, settings: { accounts }, eventsSettings, infoBox },
  modals: {
    eventForm,
    eventInfo: { ...eventInfo, tooltip: { ...eventInfo.tooltip, recurrence: recurrenceTooltip } },
    eventList,
    manageRecurrenceEvent,
    mail,
  },
  page: { list: calendarList },
  pages: { info: { goBackButtonTitle: "Назад до календаря" } },
  types,
  module: {
    notification: {
      create: { message: "Подію «{{message}}» створено" },
      update: { message: "Подію «{{message}}» оновлено" },
      delete: { message: "Подію «{{message}}» видалено" },
    },
  },
  notices,
  navMenu: { calendar: "Календар", eventsTypes: "Типи подій" },
  settings: { tab: { events: "Події", accounts: "Акаунти", notifications: "Сповіщення" } },
  widgets,
  rolesBlock,
};
