import type { Id } from "./api.ts";

/** By what figures are narrowed: one record of a kind, or several. */
const kinds = [
  ["vacancy", "vacancies", "vacancy"],
  ["step", "steps", "step"],
  ["skill", "skills", "skill"],
  ["tag", "tags", "tag"],
  ["department", "departments", "department"],
  ["position", "positions", "position"],
  ["gender", "genders", "gender"],
  ["office", "offices", "location"],
  ["location", "locations", "location"],
  ["type", "types", "eventType"],
  ["survey", "surveys", "survey"],
] as const;

export type DetailName = (typeof kinds)[number][0 | 1];
export type DetailKind = (typeof kinds)[number][2];
export type Details = { [N in DetailName]?: Id | Id[] };

/** The kind of the records behind a name, and whether it holds several of them. */
export const details = Object.fromEntries(
  kinds.flatMap(([one, many, kind]) => [
    [one, { kind, isList: false }],
    [many, { kind, isList: true }],
  ]),
) as Record<DetailName, { kind: DetailKind; isList: boolean }>;

export const isDetail = (name: string): name is DetailName => Object.hasOwn(details, name);

/** What a detail holds, be it one record or several. */
export const idsOf = (value: unknown): Id[] => [value ?? []].flat().filter((id): id is Id => typeof id === "string" && id !== "");

/** The same as it is kept: one record as its id, "" where there is none, and several as a list. */
export function toDetail(name: DetailName, value: unknown): Id | Id[] {
  const ids = [...new Set(idsOf(value))];
  return details[name].isList ? ids : (ids[0] ?? "");
}

/** By what the employees of a block are narrowed. */
export const blockFilters = ["departments", "positions", "locations"] as const satisfies DetailName[];
export type BlockFilters = { [N in (typeof blockFilters)[number]]?: Id[] };
