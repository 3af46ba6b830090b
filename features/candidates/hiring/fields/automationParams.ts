import type { Id } from "#common/api.ts";
import { automationsOfStep, emailTemplate, type AutomationAnswer, type AutomationEntry } from "#features/automations/public.ts";

/** The candidate who enters a step. A new one has no id; invalid e-mail addresses are omitted. */
export type EnteringCandidate = { id?: Id; name?: string; email?: string | null };

/** Checks whether an automation still has a template and a mailbox for its email. Both can be deleted. */
export const isEmailComplete = ({ template, messageAccount }: Pick<AutomationEntry, "template" | "messageAccount">) =>
  !!template && !!messageAccount;

export const automationSendsEmail = (automation: AutomationEntry) => automation.type === "mail" || isEmailComplete(automation);

/** Returns the default assignment and email of an automation. */
function additionalOf(automation: AutomationEntry, hasEmail: boolean): AutomationAnswer["additional"] {
  const { type, template, messageAccount, survey, quiz } = automation;
  const email = { templateId: template?.id, messageAccountId: messageAccount?.id };
  if (type === "mail") return email;
  if (type === "archivation") return undefined;
  return {
    ...(type === "form" ? { surveyId: survey?.id } : { quizId: quiz?.id }),
    mailSend: hasEmail && automationSendsEmail(automation),
    ...email,
    // without a text, the service uses that of the template, which some users may not read
    ...(automationSendsEmail(automation) && template?.text && { text: emailTemplate(type, template.text) }),
  };
}

/** Returns the default decisions on the automations of a vacancy's step. Delayed archiving needs no decision. */
export function automationParamsFor(
  vacancyStep: Parameters<typeof automationsOfStep>[0] | undefined,
  { id = "new-candidate", email }: EnteringCandidate,
): AutomationAnswer[] {
  if (!vacancyStep) return [];
  const { automations, ...target } = automationsOfStep(vacancyStep);
  return automations
    .filter(({ type, archivation }) => type !== "archivation" || archivation?.rule === "immediately")
    .map((automation) => {
      const additional = additionalOf(automation, !!email);
      return {
        id: automation.id,
        ...target,
        enable: automation.type !== "mail" || (!!email && isEmailComplete(automation)),
        entityId: id,
        ...(additional && { additional }),
      };
    });
}
