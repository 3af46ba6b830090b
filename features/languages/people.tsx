import type { PersonCardPart } from "#kit/person/peopleParts.ts";
import { LanguagesViewBox } from "./LanguagesViewBox.tsx";

export const cards: PersonCardPart[] = [
  {
    after: { users: "portfolios", candidates: "portfolios", profile: "portfolios" },
    reads: "languages",
    draw: ({ languages }) => !!languages?.length && <LanguagesViewBox list={languages} />,
  },
];
