import type { Id, Records } from "#common/api.ts";
import { tokenLists } from "#common/records/token.ts";
import { addLinkIds } from "./linkIds.ts";

type Row = { id: Id; [property: string]: unknown };
type Entities = Record<string, Record<Id, Row> | undefined>;

/** Converts the records of a response to the properties that the client uses. */
export function adaptRecords(records: Records): void {
  const entities = records as Entities;
  separateCandidateSkills(entities);
  for (const token of Object.values(entities.token ?? {})) linkToken(token);
  addLinkIds(records);
}

/**
 * Separates the skills of candidates from those of the company. Responses contain both as "skill", and the former have their skill and level
 * inside.
 */
function separateCandidateSkills(entities: Entities): void {
  function idOf(kind: string, linked: unknown) {
    if (typeof linked !== "object" || linked === null) return linked;
    const record = linked as Row;
    (entities[kind] ??= {})[record.id] ??= record;
    return record.id;
  }
  for (const row of Object.values(entities.skill ?? {})) {
    if (!("skill" in row)) continue;
    delete entities.skill![row.id];
    (entities.candidatesSkill ??= {})[row.id] = { ...row, skill: idOf("skill", row.skill), range: idOf("skillRange", row.range) };
  }
}

/** Links a token to its recipient, the form or test that it opens, and its author. Responses list them, although there is only one of each. */
function linkToken(token: Row): void {
  for (const [link, list] of Object.entries(tokenLists)) if (Array.isArray(token[list])) token[link] = token[list][0] ?? null;
}
