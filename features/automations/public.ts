/*
 * Gathers what other features may use from this one: components, hooks, and the conversions
 * between records, form values and requests. It also defines a lookup of automations together with
 * their related records.
 */
import { joinsOf } from "#core/records/joined.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import type { AutomationEntry } from "./rules.ts";

export { isAssignment } from "./assignments.ts";
export { useAssignmentDialog } from "./useAssignmentDialog.tsx";
export { useAutomationDialog } from "./AutomationDialog.tsx";
export { AutomationsField } from "./AutomationsField.tsx";
export { AutomationsInfo, useAutomationRow } from "./AutomationsInfo.tsx";
export { useEditedAutomation } from "./useEditedAutomation.ts";
export {
  automationSchema,
  automationsOf,
  emailTemplate,
  newAutomation,
  storedAutomationsOf,
  toAutomationBody,
  type AutomationEntry,
  type AutomationFormValues,
} from "./rules.ts";
export { automationTypeIcons } from "./types.ts";
export { automationsOfStep, useAutomationsApply, type AutomationAnswer } from "./useConfirmAutomations.tsx";

/**
 * These relations supply the names, accounts and rules that rows and forms read from an entry. The
 * value is created once, so each render passes the same one.
 */
const joins = joinsOf("automation", ["template", "messageAccount", "archivation", "survey", "quiz"]);
/** Returns automations by id. */
export const useAutomationEntities = () => ({ get: useRecordLookup<AutomationEntry>("automation", joins) });
