/*
 * Checks that the steps of a process template can be completed and have the contents that their
 * type needs. It reads the stored rows, so a change has to be written before `checkSteps` is
 * called. One query counts the contents of each step, `findStepErrors` turns the counts into
 * messages, and all of them are thrown together for the field `treads`. Undoing the refused change
 * is left to the caller.
 */
import type { Id } from "#common/api.ts";
import { processTread, type ProcessTreadType } from "#common/records/process.ts";
import { linkRows } from "../../engine/data/links.ts";
import type { Store } from "../../engine/data/store.ts";
import { invalidFields, type FieldError } from "../../engine/httpError.ts";

/**
 * The keys `form`, `test` and `checklist` equal the types of steps, because the message is looked
 * up by type.
 */
const errors = {
  noSteps: {
    en: "A process needs at least one step",
    ua: "Процес повинен мати хоча б один крок",
    ru: "В процессе должен быть хотя бы один шаг",
  },
  noResponsible: {
    en: "Step “{name}”: name somebody who completes it, or let the employee do it",
    ua: "Крок «{name}»: вкажіть, хто його завершує, або дозвольте це співробітнику",
    ru: "Шаг «{name}»: укажите, кто его завершает, или разрешите это сотруднику",
  },
  noEmployee: {
    en: "Step “{name}”: choose the employee who completes it",
    ua: "Крок «{name}»: виберіть співробітника, який його завершує",
    ru: "Шаг «{name}»: выберите сотрудника, который его завершает",
  },
  form: {
    en: "Step “{name}”: choose at least one form",
    ua: "Крок «{name}»: виберіть хоча б одне опитування",
    ru: "Шаг «{name}»: выберите хотя бы один опрос",
  },
  test: {
    en: "Step “{name}”: choose at least one test",
    ua: "Крок «{name}»: виберіть хоча б один тест",
    ru: "Шаг «{name}»: выберите хотя бы один тест",
  },
  checklist: {
    en: "Step “{name}”: its list needs at least one option",
    ua: "Крок «{name}»: у списку повинен бути хоча б один пункт",
    ru: "Шаг «{name}»: в списке должен быть хотя бы один пункт",
  },
};

const countLinks = (property: "surveys" | "quizzes") => `(SELECT count(*) FROM ${linkRows(processTread, property)} WHERE owner = tread.id)`;
/**
 * The columns `form`, `test` and `checklist` are named after the types too, so that `counts[type]`
 * finds the right number. A row of the type "particular" without an employee counts in both
 * `people` and `unnamed`.
 */
const query = `SELECT name, type, selfApproved,
  (SELECT count(*) FROM processTreadResponsible WHERE treadId = tread.id) AS people,
  (SELECT count(*) FROM processTreadResponsible AS row WHERE treadId = tread.id AND type = 'particular'
    AND NOT EXISTS (SELECT 1 FROM processTreadResponsibleParticular WHERE responsibleId = row.id)) AS unnamed,
  ${countLinks("surveys")} AS form,
  ${countLinks("quizzes")} AS test,
  (SELECT count(*) FROM processTreadChecklist AS list JOIN processTreadChecklistOption AS option ON option.checklistId = list.id
    WHERE list.treadId = tread.id) AS checklist
  FROM processTread AS tread WHERE processId = ? ORDER BY ordering`;

/**
 * A step of a template, with the numbers of its responsible people (`people`), those without a selected employee (`unnamed`), forms, tests
 * and options.
 */
type Step = { name: string; type: ProcessTreadType; selfApproved: number; people: number; unnamed: number } & Record<
  Exclude<ProcessTreadType, "text">,
  number
>;

function* findStepErrors({ name, type, selfApproved, people, unnamed, ...counts }: Step, areStepsSent: boolean): Iterable<FieldError> {
  const values = { name };
  // Checked after every change, even without sent steps. A step with `selfApproved` needs nobody
  // else.
  if (!selfApproved && !people) yield { message: errors.noResponsible, values };
  if (!areStepsSent) return;
  if (unnamed) yield { message: errors.noEmployee, values };
  // For example, a step of the type "test" with one unnamed person and no tests yields two errors
  // if steps were sent, and none otherwise. Text steps have no count to check.
  if (type !== "text" && !counts[type]) yield { message: errors[type], values };
}

/**
 * Checks the steps of a template after a change. If the change did not include the steps, their forms, tests and selected employees can be
 * missing: they were deleted after the last edit.
 */
export function checkSteps(store: Store, processId: Id, { areStepsSent }: { areStepsSent: boolean }): void {
  const steps = store.all<Step>(query, processId);
  // A template without steps gets a single message, which has no step to name. Otherwise the
  // errors of all steps are collected in order, so that they can be corrected in one go.
  const stepErrors = steps.length ? steps.flatMap((step) => [...findStepErrors(step, areStepsSent)]) : [{ message: errors.noSteps }];
  if (stepErrors.length > 0) throw invalidFields({ treads: stepErrors });
}
