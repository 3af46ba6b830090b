import type { PersonCardPart } from "#kit/person/peopleParts.ts";
import { LanguagesViewBox } from "./abilities.tsx";

export const cards: PersonCardPart[] = [
  {
    of: { users: 11, candidates: 11 },
    reads: "languages",
    draw: ({ languages }) => !!languages?.length && <LanguagesViewBox list={languages} />,
  },
];
