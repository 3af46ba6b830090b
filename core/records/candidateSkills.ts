import type { Id, Records } from "#common/api.ts";

type Row = { id: Id; [property: string]: unknown };

/**
 * Separates the skills of candidates from those of the company. Responses contain both as "skill", and the former have their skill and level
 * inside.
 */
export function separateCandidateSkills(records: Records): void {
  const entities = records as Record<string, Record<Id, Row>>;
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
