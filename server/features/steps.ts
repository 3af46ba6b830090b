/*
 * Defines the dictionary of hiring steps and what a change of a step sets off elsewhere.
 * Automations in a request are first matched with the stored ones by `readAutomations`; a body
 * without them passes unchanged. After an edit, a new type is applied through `applyStepType` and
 * archiving is scheduled again if automations were sent. A step can be removed only if neither a
 * vacancy nor the history of a hiring refers to it.
 */
import { candidateHiringStep } from "#common/records/candidateHiring.ts";
import { step } from "#common/records/step.ts";
import { vacancyStep } from "#common/records/vacancy.ts";
import { pick } from "../engine/data/kind.ts";
import { dictionary } from "../engine/dictionary.ts";
import { oneOf } from "../engine/filters.ts";
import { unprocessable } from "../engine/httpError.ts";
import { readableWithHirings, applyStepType, hasVacancySql } from "./candidates/public.ts";
import { scheduleArchivingFor, readAutomations } from "./automations/public.ts";

const inUse = {
  en: "Vacancies have this step. Take it out of them first",
  ua: "Цей етап є у вакансіях. Спочатку приберіть його з них",
  ru: "Этот этап есть в вакансиях. Сначала уберите его из них",
};
const hasHistory = {
  en: "Candidates have been on this step, and their hirings tell of it",
  ua: "На цьому етапі були кандидати, і їхні найми про це розповідають",
  ru: "На этом этапе были кандидаты, и их наймы об этом рассказывают",
};

/** Hiring steps, which vacancies combine into pipelines. */
export const steps = dictionary("steps", step, {
  orderBy: ["ordering"],
  isReorderable: true,
  filters: { type: oneOf("type"), isDefault: oneOf("default") },
  counts: { automationCount: "automations" },
  properties: { automations: { read: "steps.module.read" } },
  whenIncluded: {
    read: readableWithHirings("steps.module.read"),
    properties: { automations: { read: readableWithHirings("steps.module.read") } },
  },
  // Only the listed fields are public, so a new field of a step stays hidden until it is added
  // here. Notes and automations are left out.
  toPublic: (row) => pick(row, ["id", "name", "ordering", "color", "type"]),
  readBody: (body, { store }, record) =>
    "automations" in body ? { ...body, automations: readAutomations(store, "stepId", record?.id, body.automations) } : body,
  inTransaction(call, { id, before, change }) {
    if (!before || !change) return; // created or deleted
    // A request may repeat the current type, which must not count as a change.
    if (change.values.type !== undefined && change.values.type !== before.type) applyStepType(call, id);
    // An empty list is truthy too, so archiving is also scheduled anew when all automations are
    // taken away.
    if (change.rows.automations) scheduleArchivingFor(call.store, "currentStepId", id);
  },
  // A step with both obstacles gets the message about vacancies, as they are checked first.
  checkRemoval({ store }, { id }) {
    if (store.find(vacancyStep, "stepId = ?", id).length > 0) throw unprocessable(inUse);
    // One row is enough to refuse the removal, hence the limit. Only history of hirings that meet
    // `hasVacancySql` counts.
    const condition = `stepId = ? AND candidateVacancyId IN (SELECT id FROM candidatesVacancy AS hiring WHERE ${hasVacancySql()}) LIMIT 1`;
    if (store.find(candidateHiringStep, condition, id).length > 0) throw unprocessable(hasHistory);
  },
});
