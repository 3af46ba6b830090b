import { templateFullNameField, templateNameField } from "#common/records/template.ts";
import { fillTemplate } from "#core/lib/text.ts";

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

/** The text of a letter as it goes into the message to one recipient. */
export const fillForRecipient = (text: string, chat: Recipients = {}) => fillTemplate(text, recipientFields(chat));
