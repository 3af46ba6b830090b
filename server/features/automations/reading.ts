/*
 * Turns the automations that a form sends with a step into complete rows. `readAutomations`
 * refuses a list in which a type occurs twice and builds each row from the declared fields, while
 * `readRule` checks the rule of an archiving row and clears what that rule does not use. Faults
 * are thrown, so a caller gets back either complete rows or, for a value that is no list, that
 * same value.
 */
import type { Id } from "#common/api.ts";
import { archivationNeeds, automation, automationArchivation, lastArchivationDay } from "#common/records/automation.ts";
import { defaultOf } from "#common/values.ts";
import type { Kind } from "../../engine/data/kind.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import { invalid, type FieldError } from "../../engine/refusal.ts";
import { rowOf } from "../../engine/rows.ts";

/** Changed as part of a step, or of a vacancy's step. */
export const automationKinds: Kind[] = [
  { record: automation, brings: ["template", "messageAccount", "survey", "quiz"] },
  { record: automationArchivation },
];

const twice = {
  en: "A step can have only one automation of each type",
  ua: "Етап може мати лише одну автоматизацію кожного типу",
  ru: "У этапа может быть только одна автоматизация каждого типа",
};

/** Reads the automations of a form, which are complete and ordered. They are matched by type and keep their ids. */
export function readAutomations(store: Store, by: "stepId" | "vacancyStepId", owner: Id | undefined, sent: unknown): unknown {
  if (!Array.isArray(sent)) return sent;
  // Type can serve as the key because a step has at most one automation of each. Without an owner
  // the map is empty and the ids below are undefined.
  const known = new Map(owner ? store.find(automation, `${by} = ?`, owner).map(({ type, id }) => [type as unknown, id]) : []);
  const rows = sent.map(rowOf);
  if (new Set(rows.map(({ type }) => type)).size < rows.length) throw invalid({ automations: twice });
  const { fields } = store.kinds.declared(automation);
  // Null and undefined properties get the field's default, while `false`, 0 and an empty string
  // are kept. The properties after the spread win over sent ones, so a sent id is replaced by the
  // stored one or by undefined.
  return rows.map((row, ordering) => ({
    ...Object.fromEntries(Object.entries(fields).map(([property, field]) => [property, row[property] ?? defaultOf(field)])),
    ordering,
    id: known.get(row.type),
    surveyId: row.type === "form" ? row.surveyId : null,
    quizId: row.type === "test" ? row.quizId : null,
    archivation: row.type === "archivation" ? readRule(row) : null,
  }));
}

/** Removes properties of the previous rule. */
function readRule(row: Row): Row {
  const needs = archivationNeeds(row);
  const days = Number(row.days);
  const max = lastArchivationDay(row);
  // Missing values are tested first, and 0 counts as missing too. The upper limit only matters for
  // rules that need `days`.
  const fault: FieldError | undefined = needs.some((property) => !row[property])
    ? { message: "required" }
    : needs.includes("days") && days > max
      ? { message: "atMost", values: { max } }
      : undefined;
  if (fault) throw invalid({ automations: [fault] });
  const given = (property: (typeof needs)[number]) => (needs.includes(property) ? row[property] : null);
  return { rule: row.rule, frequency: given("frequency"), months: given("months"), days: given("days") };
}
