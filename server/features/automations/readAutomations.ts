/*
 * Turns the automations sent by the form of a step into complete rows, and checks their archiving
 * rules. `readAutomations` matches them to the stored ones by type, fills in defaults and sets the
 * properties that depend on the type. It saves nothing itself.
 */
import type { Id } from "#common/api.ts";
import { requiredArchivationFields, automation, automationArchivation, maxArchivationDays } from "#common/records/automation.ts";
import { defaultOf } from "#common/values.ts";
import type { Kind } from "../../engine/data/kind.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import { invalidFields } from "../../engine/httpError.ts";
import { rowOf } from "../../engine/rows.ts";

/** Automations have no routes, because they are changed together with their step. */
export const automationKinds: Kind[] = [
  { record: automation, included: ["template", "messageAccount", "survey", "quiz"] },
  { record: automationArchivation },
];

const duplicateTypeMessage = {
  en: "A step can have only one automation of each type",
  ua: "Етап може мати лише одну автоматизацію кожного типу",
  ru: "У этапа может быть только одна автоматизация каждого типа",
};

/** Reads the automations of a step's form, which sends all of them in order. Existing ones are found by type, and keep their ids. */
export function readAutomations(store: Store, ownerProperty: "stepId" | "vacancyStepId", ownerId: Id | undefined, sent: unknown): unknown {
  // Anything but a list is returned unchanged, without an error from here.
  if (!Array.isArray(sent)) return sent;
  // A new step has no `ownerId`, so none of its rows gets an id.
  const existingIds = new Map(
    ownerId ? store.find(automation, `${ownerProperty} = ?`, ownerId).map(({ type, id }) => [type as unknown, id]) : [],
  );
  const rows = sent.map(rowOf);
  // Ids are looked up by type, so two rows of one type would get the same id. Two rows without a
  // type are refused as well.
  if (new Set(rows.map(({ type }) => type)).size < rows.length) throw invalidFields({ automations: duplicateTypeMessage });
  const { fields } = store.kinds.fullRecord(automation);
  // Copies known fields only, and a null or missing value gets the default. The properties after
  // the spread replace what was sent, so `ordering` is the position in the list, from 0.
  return rows.map((row, ordering) => ({
    ...Object.fromEntries(Object.entries(fields).map(([property, field]) => [property, row[property] ?? defaultOf(field)])),
    ordering,
    id: existingIds.get(row.type),
    surveyId: row.type === "form" ? row.surveyId : null,
    quizId: row.type === "test" ? row.quizId : null,
    archivation: row.type === "archivation" ? readRule(row) : null,
  }));
}

/** Checks an archiving rule, and clears the properties that only other rules have. */
function readRule(row: Row): Row {
  const requiredProperties = requiredArchivationFields(row);
  // Zero and empty text count as missing too.
  if (requiredProperties.some((property) => !row[property])) throw invalidFields({ automations: "required" });
  const max = maxArchivationDays(row);
  if (requiredProperties.includes("days") && Number(row.days) > max)
    throw invalidFields({ automations: [{ message: "atMost", values: { max } }] });
  // If a rule requires just `days`, for example, a sent month is stored as null.
  const valueOf = (property: (typeof requiredProperties)[number]) => (requiredProperties.includes(property) ? row[property] : null);
  return { rule: row.rule, frequency: valueOf("frequency"), months: valueOf("months"), days: valueOf("days") };
}
