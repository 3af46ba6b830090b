import type { Id, Records } from "#common/api.ts";
import { linkLists } from "#common/linkLists.ts";
import type { Kind } from "#common/records/index.ts";
import { addLinkIds } from "./linkIds.ts";
import { relations } from "./relations.ts";

type Row = { id: Id; [property: string]: unknown };
type Entities = Record<string, Record<Id, Row> | undefined>;

/** Converts the records of a response to the properties that the client uses. */
export function adaptRecords(records: Records): void {
  const entities = records as Entities;
  separatePersonalSkills(entities);
  embedLanguages(entities);
  linkHirings(entities);
  for (const [kind, lists] of Object.entries(linkLists)) for (const row of Object.values(entities[kind] ?? {})) readLinkLists(row, lists);
  // Some servers send the type of a leave policy under this name.
  for (const row of Object.values(entities.leavePolicy ?? {})) if ("policyType" in row) row.type ??= row.policyType;
  addLinkIds(records);
  for (const kind of Object.keys(entities)) sortOwnedRows(entities, kind);
}

/**
 * Separates the skills of candidates and of the own profile from those of the company. Responses contain all as "skill", and the former have
 * their skill and level inside.
 */
function separatePersonalSkills(entities: Entities): void {
  const ownSkills = new Set(Object.values(entities.profile ?? {}).flatMap(({ skills }) => skills as Id[] | undefined));
  function idOf(kind: string, linked: unknown) {
    if (typeof linked !== "object" || linked === null) return linked;
    const record = linked as Row;
    (entities[kind] ??= {})[record.id] ??= record;
    return record.id;
  }
  for (const row of Object.values(entities.skill ?? {})) {
    if (!("skill" in row)) continue;
    delete entities.skill![row.id];
    const kind = ownSkills.has(row.id) ? "usersSkill" : "candidatesSkill";
    (entities[kind] ??= {})[row.id] = { ...row, skill: idOf("skill", row.skill), range: idOf("skillRange", row.range) };
  }
}

/** Puts the languages that people speak into their records. Some servers only list the ids there, and send the rows as "language". */
function embedLanguages({ candidate = {}, profile = {}, language = {} }: Entities): void {
  for (const row of [...Object.values(candidate), ...Object.values(profile)])
    if (Array.isArray(row.languages)) row.languages = row.languages.map((entry: Row | Id) => language[entry as Id] ?? entry);
}

/** Links hirings to their candidate, and steps to their hiring. Some servers only send the lists of the candidate and of the hiring. */
function linkHirings({ candidate, candidatesVacancy, candidatesStep }: Entities): void {
  function linkRows(records: Entities[string], list: string, rows: Entities[string], link: string) {
    for (const { id, [list]: ids } of Object.values(records ?? {}))
      for (const rowId of (ids ?? []) as Id[]) if (rows?.[rowId]) rows[rowId][link] ??= id;
  }
  linkRows(candidate, "linkedVacancies", candidatesVacancy, "candidate");
  linkRows(candidatesVacancy, "linkedSteps", candidatesStep, "candidateVacancy");
}

function readLinkLists(row: Row, lists: Record<string, string>): void {
  for (const [link, list] of Object.entries(lists)) if (Array.isArray(row[list])) row[link] = row[list][0] ?? null;
}

/** Sorts owned rows, such as the questions of a form, as their relation declares. Servers send them in any order. */
function sortOwnedRows(entities: Entities, kind: string): void {
  const { order = {}, lists = {} } = relations[kind as Kind] ?? {};
  for (const [relation, orderBy] of Object.entries(order)) {
    const isDescending = orderBy.startsWith("-");
    const property = isDescending ? orderBy.slice(1) : orderBy;
    const valueOf = (id: Id) => entities[lists[relation]!]?.[id]?.[property] as number | string | undefined;
    const compare = (one: Id, other: Id) => (valueOf(one)! < valueOf(other)! ? -1 : valueOf(one)! > valueOf(other)! ? 1 : 0);
    for (const row of Object.values(entities[kind]!)) {
      const ids = row[relation];
      if (!Array.isArray(ids) || ids.some((id) => valueOf(id) === undefined)) continue;
      row[relation] = ids.toSorted(isDescending ? (one, other) => compare(other, one) : compare);
    }
  }
}
