import type { PersonCardPart, PersonFilterPart } from "#kit/person/peopleParts.ts";
import { SkillsMultiSelectField } from "./public.ts";
import { SkillsViewBox } from "./abilities.tsx";

export const cards: PersonCardPart[] = [
  { of: { users: 12, candidates: 12 }, reads: "skills", draw: ({ skills }) => !!skills?.length && <SkillsViewBox list={skills} /> },
];

export const filters: PersonFilterPart[] = [
  { of: { users: 4, candidates: 13 }, name: "skillIds", reads: "skills", needs: ["skills.module.read"], Several: SkillsMultiSelectField },
];
