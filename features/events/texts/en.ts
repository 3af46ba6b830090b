/*
 * Assembles the English texts of the events feature from one file per topic. The nesting is part
 * of the interface, since components look texts up by path: the weekday picker uses
 * `events:components.recurrenceFields.weekdays.label`, so a moved branch would no longer be found.
 * Placeholders such as `{{message}}` are filled in when a text is translated.
 */
import { calendarList, calendarParts } from "./en/calendar.ts";
import { creationVariantFields, eventForm, eventInfo, eventList, infoBox, mail, manageRecurrenceEvent } from "./en/dialogs.ts";
import { constants, recurrenceFields, recurrenceTooltip } from "./en/recurrence.ts";
import { rolesBlock } from "./en/rights.ts";
import { accounts, eventsSettings, notices, widgets } from "./en/settings.ts";
import { types } from "./en/types.ts";

/**
 * `eventInfo.tooltip` is spread again because its nested texts would otherwise be replaced by
 * `recurrence` alone.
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
  pages: { info: { goBackButtonTitle: "Back to calendar" } },
  types,
  module: {
    notification: {
      create: { message: "The event '{{message}}' is successfully created" },
      update: { message: "The event '{{message}}' is successfully updated" },
      delete: { message: "The event '{{message}}' is successfully deleted" },
    },
  },
  notices,
  navMenu: { calendar: "Calendar", eventsTypes: "Events types" },
  settings: { tab: { events: "Events", accounts: "Accounts", notifications: "Notifications" } },
  widgets,
  rolesBlock,
};
