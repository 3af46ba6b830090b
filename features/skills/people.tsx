import type { PersonCardPart } from "#kit/person/peopleParts.ts";
import { SkillsViewBox } from "./SkillsViewBox.tsx";

export const cards: PersonCardPart[] = [
  {
    of: { users: 12, candidates: 12, profile: 8 },
    reads: "skills",
    draw: ({ skills }) => !!skills?.length && <SkillsViewBox list={skills} />,
  },
];
