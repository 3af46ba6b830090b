import { templateFullNameField, templateNameField } from "./records/template.ts";

type Named = { firstName?: string | null; lastName?: string | null };
/** Recipients of a chat. Lists that are not loaded are missing. */
type Recipients = { candidates?: Named[] | null; users?: Named[] | null };

/**
 * Returns the placeholder values for the first candidate and the first employee of a chat, which usually has only one of the two. Returns
 * undefined until the recipients are loaded.
 */
export function recipientFields({ candidates, users }: Recipients) {
  if (!candidates || !users) return undefined;
  const people = [candidates[0], users[0]];
  return {
    [templateNameField]: people.map((person) => person?.firstName).find(Boolean),
    [templateFullNameField]: people
      .flatMap((person) => [person?.firstName, person?.lastName])
      .filter(Boolean)
      .join(" "),
  };
}

/** Replaces all placeholders such as "{{Name}}". Inserted text is not searched for further placeholders. */
export function fillTemplate(text = "", replacements: Record<string, string | null | undefined> = {}): string {
  return text.replace(new RegExp(Object.keys(replacements).join("|"), "g"), (placeholder) => replacements[placeholder] ?? "");
}

/** Returns an email's text for one recipient. */
export const fillForRecipient = (text: string, chat: Recipients = {}) => fillTemplate(text, recipientFields(chat));
