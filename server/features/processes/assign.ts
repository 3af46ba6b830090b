/*
 * Starts a process for one employee from a template and answers with the new process. The checks
 * go from the request to the contents of the template: permission, both records, a hidden
 * template, an earlier assignment, then the forms and tests of the steps. They share one
 * transaction with the start and the notifications, and each failed check throws before
 * `startProcess` is reached.
 */
import type { LanguageCode } from "#common/api.ts";
import { process, processTread, type Process } from "#common/records/process.ts";
import { processAssign } from "#common/records/processAssign.ts";
import { quiz } from "#common/records/quiz.ts";
import { survey } from "#common/records/survey.ts";
import { user } from "#common/records/user.ts";
import { textOf } from "#common/values.ts";
import type { Call } from "../../engine/call.ts";
import type { Store } from "../../engine/data/store.ts";
import { translate, type Message } from "../../engine/messages/index.ts";
import { forbidden, invalidFields, type FieldError } from "../../engine/httpError.ts";
import { findUnavailableReason } from "../quizzes/public.ts";
import { findUnassignableReason } from "../surveys/public.ts";
import { assignedIn, startProcess } from "./startProcess.ts";
import { newProcessResponse } from "./lists.ts";
import { notifyStarted } from "./notifications.ts";

const errors = {
  twice: {
    en: "This process has been assigned to the employee already",
    ua: "Цей процес уже призначено співробітникові",
    ru: "Этот процесс уже назначен сотруднику",
  },
  hidden: {
    en: "You cannot assign a hidden process to yourself: its employee does not see it",
    ua: "Прихований процес не можна призначити собі: співробітник його не бачить",
    ru: "Скрытый процесс нельзя назначить себе: сотрудник его не видит",
  },
};

/** Returns the first form or test of the template that cannot be assigned now, and the reason. */
function findAssignError(store: Store, { id }: Process): FieldError | undefined {
  // Steps are searched in their order, with `_row` deciding between equal `ordering`, and forms
  // come before tests within a step. The search ends at the first obstacle, so further ones appear
  // only after this one is resolved.
  for (const step of store.find(processTread, "processId = ? ORDER BY ordering, _row", id)) {
    for (const formId of assignedIn(store, step.id, "surveys")) {
      const form = store.get(survey, formId)!;
      const reason = findUnassignableReason(form);
      if (reason) return withName(reason, form.name);
    }
    for (const testId of assignedIn(store, step.id, "quizzes")) {
      const test = store.get(quiz, testId)!;
      const reason = findUnavailableReason(store, test);
      if (reason) return withName(reason, test.name);
    }
  }
  return undefined;
}

/** Puts the name of a form or test before the reason why it cannot be assigned. */
function withName(reason: Message, name: string): FieldError {
  // `{name}` has no dollar sign, so it stays in the text as a placeholder, and the name itself
  // travels in `values`.
  const format = (code: LanguageCode) => `“{name}”: ${translate(code, reason)}`;
  return { message: { en: format("en"), ua: format("ua"), ru: format("ru") }, values: { name } };
}

/** Starts a process for an employee. Each template can be assigned to an employee once. */
export function assign(call: Call) {
  const { store, person, body, clientUrl } = call;
  if (!person.can("processes.users.other.assign")) throw forbidden();
  const id = store.transaction(() => {
    const [employee, template] = [store.get(user, textOf(body.userId)), store.get(process, textOf(body.processId))];
    // Spreading `false` adds nothing, so only the missing records are reported: a known employee
    // with an unknown template gives just `processId`, and two unknown ids give both fields.
    if (!employee || !template)
      throw invalidFields({ ...(!employee && { userId: "unknown" }), ...(!template && { processId: "unknown" }) });
    if (template.isHidden && employee.id === person.id) throw invalidFields({ userId: errors.hidden });
    // The query has no condition on progress, so a finished process also prevents a second one.
    if (store.find(processAssign, "userId = ? AND processId = ?", employee.id, template.id).length > 0)
      throw invalidFields({ userId: errors.twice });
    const error = findAssignError(store, template);
    // Reported at the template, because the request itself names no forms or tests.
    if (error) throw invalidFields({ processId: [error] });
    const assignmentId = startProcess({ store, by: person.id, clientUrl }, template, employee);
    notifyStarted(call, assignmentId);
    return assignmentId;
  });
  return newProcessResponse(call, id);
}
