import type { Id } from "#common/api.ts";

/** Data of the dialog that asks the user whether to email a candidate who enters a step. */
export type EmailQuestion = {
  automation: {
    theme?: string | null;
    template?: { id: Id; text?: string | null } | null;
    messageAccount?: { id: Id } | null;
  };
  person: { name?: string | null; email?: string | null };
  /** Values of the previous answer. */
  previous?: { theme?: string; text?: string; templateId?: Id; messageAccountId?: Id } | undefined;
};

export type EmailAnswer = {
  /** Whether to send the email. */
  enable: boolean;
  additional?: { theme: string; text?: string; templateId: Id; messageAccountId: Id };
};

/** Translation keys of the reasons why an email cannot be sent. */
export const emailProblems = { noRecipient: "error", incompleteSettings: "incomplete" } as const;

export function emailProblem({ automation, person }: EmailQuestion) {
  if (!person.email) return emailProblems.noRecipient;
  return automation.template && automation.messageAccount ? undefined : emailProblems.incompleteSettings;
}
