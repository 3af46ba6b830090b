import type { Id } from "#common/api.ts";
import type { Candidate } from "#common/records/candidate.ts";
import type { Context } from "../../engine/context.ts";
import type { ResponseBuilder } from "../../engine/data/responseBuilder.ts";

type Row = {
  id: Id;
  candidateId: Id;
  ordering: number | null;
  skillId: Id;
  name: string;
  rangeId: Id | null;
  range: string | null;
  color: string | null;
};

/** Adds the skills of candidates. Unlike those of employees, they are sent as "skill", with the skill and its level inside. */
export function collectSkills({ data }: ResponseBuilder, { store }: Context, candidates: Id[]): Map<Id, Id[]> {
  const rows = store.all<Row>(
    `SELECT entry.id, candidateId, entry.ordering, entry.skillId, name, rangeId, range, color
    FROM candidatesSkill AS entry JOIN skill ON skill.id = entry.skillId LEFT JOIN skillRange ON skillRange.id = rangeId
    WHERE candidateId IN (SELECT value FROM json_each(?)) ORDER BY entry.ordering, entry._row`,
    JSON.stringify(candidates),
  );
  const entries = (data.skill ??= {}) as Record<Id, object>;
  const skillsOf = new Map(candidates.map((id): [Id, Id[]] => [id, []]));
  for (const { id, candidateId, ordering, skillId, name, rangeId, range, color } of rows) {
    entries[id] = { id, ordering, skill: { id: skillId, name }, range: rangeId && { id: rangeId, range, color } };
    skillsOf.get(candidateId)!.push(id);
  }
  return skillsOf;
}

/** Adds the languages that candidates speak. Unlike those of employees, they are sent as "language". */
export function collectLanguages({ data }: ResponseBuilder, _: Context, candidates: Id[]): Map<Id, Id[]> {
  const entries = (data.language ??= {}) as Record<Id, object>;
  return new Map(
    candidates.map((id): [Id, Id[]] => {
      const { languages } = data.candidate![id] as unknown as Candidate;
      for (const spoken of languages) entries[spoken.id] = spoken;
      return [id, languages.map((spoken) => spoken.id)];
    }),
  );
}
