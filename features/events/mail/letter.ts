import type { Id } from "#common/api.ts";

/** The letter for a candidate who enters a step. */
export type EmailQuestion = {
  automation: {
    theme?: string | null;
    template?: { id: Id; text?: string | null } | null;
    messageAccount?: { id: Id } | null;
  };
  person: { name?: string | null; email?: string | null };
  /** The previous answer. */
  chosen?: { theme?: string; text?: string; templateId?: Id; messageAccountId?: Id } | undefined;
};

export type EmailAnswer = {
  enable: boolean;
  additional?: { theme: string; text: string; templateId: Id; messageAccountId: Id };
};

/** Returns the reason why a letter cannot be sent, as a translation key: no recipient or no content. */
export function hindranceOf({ automation, person }: EmailQuestion): "error" | "incomplete" | undefined {
  if (!person.email) return "error";
  return automation.template && automation.messageAccount ? undefined : "incomplete";
}
