import type { Id } from "#common/api.ts";
import type { Survey } from "#common/records/survey.ts";
import type { Cause } from "../../engine/call.ts";
import { unprocessable } from "../../engine/httpError.ts";
import type { Message } from "../../engine/messages/index.ts";
import { createPersonalLinks, type Respondent } from "../tokens/public.ts";
import { broadcastForm } from "./notifications.ts";

const reasons = {
  blocked: {
    en: "This form is blocked. It can be assigned once it is active again",
    ua: "Це опитування заблоковано. Призначити його можна, коли воно знову стане активним",
    ru: "Этот опрос заблокирован. Назначить его можно, когда он снова станет активным",
  },
  evaluation: {
    en: "This form is filled in only as a part of an evaluation",
    ua: "Це опитування заповнюють лише в межах оцінювання",
    ru: "Этот опрос заполняют только в рамках оценивания",
  },
  employeesOnly: {
    en: "Only employees are asked by this form",
    ua: "Це опитування заповнюють лише співробітники",
    ru: "Этот опрос заполняют только сотрудники",
  },
};

/** Returns why a form cannot be assigned, at all or to respondents of the given kinds. */
export function findUnassignableReason({ status, type }: Survey, respondentKinds: readonly Respondent["kind"][] = []): Message | undefined {
  if (status === "disable") return reasons.blocked;
  if (type === "evaluation") return reasons.evaluation;
  return type === "enps" && respondentKinds.includes("candidate") ? reasons.employeesOnly : undefined;
}

/** Creates a candidate's link to a form, for an automation. Throws if the form cannot be assigned. */
export function assignToCandidate(cause: Cause, form: Survey, candidate: Id, by: Id | null, clientUrl: string): string {
  const reason = findUnassignableReason(form, ["candidate"]);
  if (reason) throw unprocessable(reason);
  const options = { type: "surveyAccess", surveyId: form.id, isAnonymous: form.isAnonymous, by, clientUrl } as const;
  broadcastForm(cause, form.id);
  // `name` and `group` are only returned with the link, and not needed here
  return createPersonalLinks(cause.tenant.store, options, [{ id: candidate, kind: "candidate", name: "", group: "candidates" }])[0]!.link;
}
