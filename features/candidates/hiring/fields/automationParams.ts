import type { Id } from "#common/api.ts";
import { automationsOn, emailTemplate, type AutomationAnswer, type AutomationEntry } from "#features/automations/public.ts";

/** Who enters a step. Somebody who is not stored yet has no id; an address that cannot be written to is none. */
export type Entering = { id?: Id; name?: string; email?: string | null };

export const sendsEmail = ({ type, template, messageAccount }: AutomationEntry) => type === "mail" || !!(template && messageAccount);

/** What the automation would send or assign, as long as nobody wants it otherwise. */
function additionalOf(automation: AutomationEntry, canWrite: boolean): AutomationAnswer["additional"] {
  const { type, template, messageAccount, survey, quiz } = automation;
  const letter = { templateId: template?.id, messageAccountId: messageAccount?.id };
  if (type === "mail") return letter;
  if (type === "archivation") return undefined;
  return {
    ...(type === "form" ? { surveyId: survey?.id } : { quizId: quiz?.id }),
    mailSend: canWrite && sendsEmail(automation),
    ...letter,
    ...(sendsEmail(automation) && { text: emailTemplate(type, template?.text) }),
  };
}

/** What is to happen when somebody enters a step of a vacancy, until the user decides otherwise. */
export function automationParamsFor(
  vacancyStep: Parameters<typeof automationsOn>[0] | undefined,
  { id = "new-candidate", email }: Entering,
): AutomationAnswer[] {
  if (!vacancyStep) return [];
  const { automations, ...target } = automationsOn(vacancyStep);
  return automations
    .filter(({ type, archivation }) => type !== "archivation" || archivation?.rule === "immediately")
    .map((automation) => {
      const additional = additionalOf(automation, !!email);
      return {
        id: automation.id,
        ...target,
        enable: automation.type !== "mail" || !!email,
        entityId: id,
        ...(additional && { additional }),
      };
    });
}
