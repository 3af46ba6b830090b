import { templateFullNameField, templateNameField } from "./records/template.ts";

type Named = { firstName?: string | null; lastName?: string | null };
/** With whom a chat is; a list that has not been loaded is not there. */
type Recipients = { candidates?: Named[] | null; users?: Named[] | null };

/** What the fields of a letter say to the people of a chat; nothing as long as these are not known. */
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

/** Replaces each placeholder, such as "{{Name}}", wherever it stands; what takes its place is never read for others. */
export function fillTemplate(text = "", replacements: Record<string, string | null | undefined> = {}): string {
  return text.replace(new RegExp(Object.keys(replacements).join("|"), "g"), (placeholder) => replacements[placeholder] ?? "");
}

/** The text of a letter as it goes into the message to one recipient. */
export const fillForRecipient = (text: string, chat: Recipients = {}) => fillTemplate(text, recipientFields(chat));
