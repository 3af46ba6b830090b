import type { Records } from "#common/api.ts";
import { personName } from "#common/personName.ts";
import { mergeEntities } from "./mergeEntities.ts";

/** Which of the company's settings tells how the names of a kind of people are written. */
const formats: Record<string, string> = { user: "users.formatName", candidate: "candidates.formatName" };
export const namedKinds = Object.keys(formats);

/** Gives people of a kind their name as it is shown; other records have a name of their own. */
export function naming(kind: string, settings: Records[string] = {}) {
  const setting = formats[kind];
  if (!setting) return undefined;
  const format = String(settings[setting]?.value);
  return (person: object) => ({ name: personName(person, format) });
}

/** Names the people who are known already. */
export const rename = (people: Records[string] = {}, name: ReturnType<typeof naming>) =>
  mergeEntities(people, Object.fromEntries(Object.keys(people).map((id) => [id, {}])), name);
