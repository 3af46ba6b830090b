import type { Records } from "#common/api.ts";
import { personName } from "#common/personName.ts";
import { mergeEntities } from "./mergeEntities.ts";

/** Company setting with the name format, by kind of person. */
const formats: Record<string, string> = { user: "users.formatName", candidate: "candidates.formatName" };
export const namedKinds = Object.keys(formats);

/** Returns a function that adds the formatted name to people. Other kinds have their own name. */
export function nameFormatter(kind: string, settings: Records[string] = {}) {
  const setting = formats[kind];
  if (!setting) return undefined;
  const format = String(settings[setting]?.value);
  return (person: object) => ({ name: personName(person, format) });
}

/** Updates the formatted names of cached people. */
export const updateNames = (people: Records[string] = {}, addName: ReturnType<typeof nameFormatter>) =>
  mergeEntities(people, Object.fromEntries(Object.keys(people).map((id) => [id, {}])), addName);
