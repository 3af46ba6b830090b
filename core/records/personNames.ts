import type { Records } from "#common/api.ts";
import { personName } from "#common/personName.ts";
import { mergeEntities } from "./mergeEntities.ts";

/** Key of the company setting with the name format, by kind of person. */
const formatSettings: Record<string, string> = { user: "users.formatName", candidate: "candidates.formatName" };
export const namedKinds = Object.keys(formatSettings);

/** Returns a function that adds the formatted name to a person, or undefined for other kinds of records. */
export function nameFormatter(kind: string, settings: Records[string] = {}) {
  const settingKey = formatSettings[kind];
  if (!settingKey) return undefined;
  const format = String(settings[settingKey]?.value);
  return (person: object) => ({ name: personName(person, format) });
}

/** Updates the formatted names of cached people, by merging a change without properties into each person. */
export const updateNames = (people: Records[string] = {}, addName: ReturnType<typeof nameFormatter>) =>
  mergeEntities(people, Object.fromEntries(Object.keys(people).map((id) => [id, {}])), addName);
