import type { Id } from "#common/api.ts";

/** A letter that goes out when a candidate reaches a step, and to whom. */
export type EmailQuestion = {
  automation: {
    theme?: string | null;
    template?: { id: Id; text?: string | null } | null;
    messageAccount?: { id: Id } | null;
  };
  person: { name?: string | null; email?: string | null };
  /** What was answered before. */
  chosen?: { theme?: string; text?: string; templateId?: Id; messageAccountId?: Id } | undefined;
};

export type EmailAnswer = {
  enable: boolean;
  additional?: { theme: string; text: string; templateId: Id; messageAccountId: Id };
};

/** Why a letter cannot go: nobody to write to, or nothing to send. The name of the words for it. */
export function hindranceOf({ automation, person }: EmailQuestion): "error" | "incomplete" | undefined {
  if (!person.email) return "error";
  return automation.template && automation.messageAccount ? undefined : "incomplete";
}
