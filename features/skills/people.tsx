import type { PersonCardPart } from "#kit/person/peopleParts.ts";
import { SkillsViewBox } from "./SkillsViewBox.tsx";

export const cards: PersonCardPart[] = [
  {
    after: { users: "languages", candidates: "languages", profile: "languages" },
    reads: "skills",
    draw: ({ skills }) => !!skills?.length && <SkillsViewBox list={skills} />,
  },
];
