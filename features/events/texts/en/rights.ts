/*
 * Describes the event permissions in English by passing a heading and a map of permission keys to
 * permissionsTexts once, when the module loads.
 */
import { permissionsTexts } from "#core/texts/permissionsTexts.ts";

/**
 * In each pair the short name comes first and the longer explanation second; the order matters
 * because both are plain strings.
 */
export const rolesBlock = permissionsTexts<"events">("Events", {
  "events.module.write": ["Events, create / delete / edit", "Create and delete events, edit events created by the employee."],
  "events.information.other.read": [
    "Events, view other employees information",
    "Access to the information about other employees' events on the Calendar page and in employee profiles.",
  ],
  "events.other.write": ["Events, editing events created by other employees", "Edit events created by other employees."],
  "events.type.module.read": ["Event types, page view", "Access to the Event types page."],
  "events.type.module.write": ["Types of events, create/delete/edit", "Create, delete, edit event types."],
});
