import type { PersonCardPart } from "#kit/person/peopleParts.ts";
import { LanguagesViewBox } from "./LanguagesViewBox.tsx";

export const cards: PersonCardPart[] = [
  {
    of: { users: 11, candidates: 11, profile: 7 },
    reads: "languages",
    draw: ({ languages }) => !!languages?.length && <LanguagesViewBox list={languages} />,
  },
];
