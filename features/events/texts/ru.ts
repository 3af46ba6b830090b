/*
 * Assembles the Russian texts from the topic modules into one default-exported tree, whose nesting
 * fixes the key paths used for lookups.
 */
import { calendarList, calendarParts } from "./ru/calendar.ts";
import { creationVariantFields, eventForm, eventInfo, eventList, infoBox, mail, manageRecurrenceEvent } from "./ru/dialogs.ts";
import { constants, recurrenceFields, recurrenceTooltip } from "./ru/recurrence.ts";
import { rolesBlock } from "./ru/rights.ts";
import { accounts, eventsSettings, notices, widgets } from "./ru/settings.ts";
import { types } from "./ru/types.ts";

/**
 * calendarParts is spread, so its blocks sit directly under components, as in
 * components.filters.view.all, while calendarList becomes page.list. eventInfo.tooltip is spread
 * again because the later tooltip key replaces the whole object; without that, edit, delete and
 * the other hints would be lost and only recurrence would remain.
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
  pages: { info: { goBackButtonTitle: "Назад к календарю" } },
  types,
  module: {
    notification: {
      create: { message: "Событие «{{message}}» создано" },
      update: { message: "Событие «{{message}}» обновлено" },
      delete: { message: "Событие «{{message}}» удалено" },
    },
  },
  notices,
  navMenu: { calendar: "Календарь", eventsTypes: "Типы событий" },
  settings: { tab: { events: "События", accounts: "Аккаунты", notifications: "Уведомления" } },
  widgets,
  rolesBlock,
};
