import type { Id } from "./api.ts";

/** Details that filter figures: the name for a single record, the name for several, and the record kind. */
const kinds = [
  ["vacancy", "vacancies", "vacancy"],
  ["step", "steps", "step"],
  ["skill", "skills", "skill"],
  ["tag", "tags", "tag"],
  ["department", "departments", "department"],
  ["position", "positions", "position"],
  ["gender", "genders", "gender"],
  // offices have two names
  ["office", "offices", "location"],
  ["location", "locations", "location"],
  ["type", "types", "eventType"],
  ["survey", "surveys", "survey"],
] as const;

export type DetailName = (typeof kinds)[number][0 | 1];
export type DetailKind = (typeof kinds)[number][2];
export type Details = { [N in DetailName]?: Id | Id[] };

/** Record kind of each detail, and whether it contains several ids. */
export const details = Object.fromEntries(
  kinds.flatMap(([one, many, kind]) => [
    [one, { kind, isList: false }],
    [many, { kind, isList: true }],
  ]),
) as Record<DetailName, { kind: DetailKind; isList: boolean }>;

export const isDetail = (name: string): name is DetailName => Object.hasOwn(details, name);

/** Returns the ids of a detail, single or list. */
export const idsOf = (value: unknown): Id[] => [value ?? []].flat().filter((id): id is Id => typeof id === "string" && id !== "");

/** Converts the ids to the stored form: an id, "" for none, or a list. */
export function toDetail(name: DetailName, value: unknown): Id | Id[] {
  const ids = [...new Set(idsOf(value))];
  return details[name].isList ? ids : (ids[0] ?? "");
}

/** Filters for the employees of a report block. */
export const blockFilters = ["departments", "positions", "locations"] as const satisfies DetailName[];
export type BlockFilters = { [N in (typeof blockFilters)[number]]?: Id[] };
