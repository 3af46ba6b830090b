import type { Id } from "#common/api.ts";

/** The email for a candidate who enters a step. */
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
  enable: boolean;
  additional?: { theme: string; text: string; templateId: Id; messageAccountId: Id };
};

/** Returns the reason why an email cannot be sent, as a translation key: no recipient or no content. */
export function emailProblem({ automation, person }: EmailQuestion): "error" | "incomplete" | undefined {
  if (!person.email) return "error";
  return automation.template && automation.messageAccount ? undefined : "incomplete";
}
