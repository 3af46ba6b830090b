/*
 * Prepares a submitted vacancy for saving and checks it against the stored one. `readBody` works
 * on the sent fields: it cleans lists, numbers the steps and fills in default ones. `check` later
 * gets the resulting change, lays it over the record and collects errors by field before it throws
 * them together. In both, a missing `record` means that the vacancy is being created.
 */
import type { Id } from "#common/api.ts";
import { step } from "#common/records/step.ts";
import { isReversed, vacancyStep, type vacancy, type Vacancy } from "#common/records/vacancy.ts";
import type { Call } from "../../engine/call.ts";
import type { Change } from "../../engine/data/change.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import { invalidFields, attributeErrorsTo, type FieldErrors } from "../../engine/httpError.ts";
import { rowOf, withoutOmitted } from "../../engine/rows.ts";
import type { FieldAliases } from "../../engine/fieldAliases.ts";
import { readAutomations } from "../automations/public.ts";

const messages = {
  noSteps: {
    en: "A vacancy needs at least one step",
    ua: "Вакансія повинна мати хоча б один етап",
    ru: "У вакансии должен быть хотя бы один этап",
  },
  twice: {
    en: "A vacancy has each step only once",
    ua: "Вакансія має кожен етап лише один раз",
    ru: "У вакансии каждый этап бывает только один раз",
  },
  inUse: {
    en: "Candidates stand on these steps: {names}",
    ua: "На цих етапах стоять кандидати: {names}",
    ru: "На этих этапах стоят кандидаты: {names}",
  },
  reversed: {
    en: "The range ends before it begins",
    ua: "Кінець діапазону менший за початок",
    ru: "Конец диапазона меньше начала",
  },
};

/** The value of the option "no office" in pickers. */
const noOffice = "NULL";

/**
 * `readBody` and `check` work with the names on the right, so renaming a field there means
 * changing it here too.
 */
export const fieldAliases: FieldAliases = {
  steps: "vacancySteps",
  locationIds: "locations",
  employmentIds: "employments",
  surveyIds: "surveys",
  quizIds: "quizzes",
};

/** Reads a vacancy. Forms cannot set its author, and a new vacancy without steps gets the default ones. */
export function readBody({ userId: _, ...body }: Row, { store }: Call, record?: Vacancy): Row {
  if (body.platformsVacancies !== undefined) body.platformsVacancies = withoutOmitted(body.platformsVacancies, "link");
  // The picker's entry is not the id of a location: `["NULL", "a"]` becomes `["a"]`, and
  // `["NULL"]` becomes an empty list.
  if (Array.isArray(body.locations)) body.locations = body.locations.filter((id) => id !== noOffice);
  // Only steps that are left out can get the defaults below. An empty list that was sent stays
  // empty, and `check` refuses it.
  if (body.vacancySteps !== undefined) body.vacancySteps = attributeErrorsTo("vacancySteps", () => readSteps(store, body.vacancySteps));
  // the dictionary of steps is sorted descending
  else if (!record) body.vacancySteps = store.find(step, '"default" ORDER BY ordering DESC').map(({ id }) => ({ stepId: id }));
  return body;
}

function readSteps(store: Store, sent: unknown): unknown {
  // Anything but a list is passed on unchanged, not rejected here.
  if (!Array.isArray(sent)) return sent;
  // The position in the sent list decides the order: the third entry gets `ordering` 2, even if it
  // brought another number, because `ordering` is spread after `row`.
  return sent.map((entry, ordering) => {
    const { automations, ...row } = rowOf(entry);
    // An id counts only if such a step is stored. Otherwise the automations are read as those of a
    // step without an id.
    const existingId = typeof row.id === "string" ? store.get(vacancyStep, row.id)?.id : undefined;
    return {
      ...row,
      ordering,
      ...(automations !== undefined && { automations: readAutomations(store, "vacancyStepId", existingId, automations) }),
    };
  });
}

/** Returns the steps of a vacancy after a change, or undefined if it leaves them out. */
const stepsOf = (store: Store, { rows }: Change<typeof vacancy>) =>
  rows.vacancySteps?.map(({ id, change }) => change.values.stepId ?? (id && store.get(vacancyStep, id)?.stepId));

/** Returns the names of steps that a change removes although candidates are on them. `stepIds` are the steps after the change. */
function stepsInUse(store: Store, stepIds: unknown[], id: Id): string[] {
  // All three conditions must hold. If a vacancy has the steps A, B and C, candidates stand on B
  // and C, and the change keeps A and B, only the name of C is returned. The ids travel as one
  // JSON parameter, so the statement is the same for a list of any length.
  return store
    .all<{ name: string }>(
      `SELECT name FROM step WHERE id IN (SELECT stepId FROM vacancyStep WHERE vacancyId = ?1)
        AND id IN (SELECT stepId FROM candidatesStep WHERE boardId = ?1) AND id NOT IN (SELECT value FROM json_each(?2)) ORDER BY ordering DESC`,
      id,
      JSON.stringify(stepIds),
    )
    .map(({ name }) => name);
}

export function check({ person, store }: Call, change: Change<typeof vacancy>, record?: Vacancy): void {
  const { values } = change;
  // `readBody` drops a sent `userId`, so the author of a new vacancy is set here.
  if (!record) values.userId = person.id;
  // A partial change is judged together with the stored values: a new maximum of 500 is refused if
  // the record has a minimum of 900.
  const { cashSalaryMin, cashSalaryMax, cashCurrency, experienceFrom, experienceTo } = { ...record, ...values };
  const errors: FieldErrors = {};
  const steps = stepsOf(store, change);
  if (steps?.length === 0) errors.vacancySteps = [{ message: messages.noSteps }];
  if (steps && new Set(steps).size < steps.length) errors.vacancySteps = [{ message: messages.twice }];
  const usedSteps = record && steps ? stepsInUse(store, steps, record.id) : [];
  // Replaces an earlier message on the same field. Removing all steps while candidates stand on
  // one reports the candidates, not the empty list.
  if (usedSteps.length > 0) errors.vacancySteps = [{ message: messages.inUse, values: { names: usedSteps.join(", ") } }];
  // Zero counts as a salary, since `??` skips only null and undefined.
  const hasSalary = (cashSalaryMin ?? cashSalaryMax ?? null) !== null;
  if (hasSalary && !cashCurrency) errors.cashCurrency = [{ message: "required" }];
  if (isReversed(cashSalaryMin, cashSalaryMax)) errors.cashSalaryMax = [{ message: messages.reversed }];
  if (isReversed(experienceFrom, experienceTo)) errors.experienceTo = [{ message: messages.reversed }];
  if (Object.keys(errors).length > 0) throw invalidFields(errors);
}
