/*
 * Adds a languages card to the views of a person.
 */
import type { PersonCardExtension } from "#kit/person/peopleExtensions.ts";
import { LanguagesViewBox } from "./LanguagesViewBox.tsx";

export const cards: PersonCardExtension[] = [
  {
    after: { users: "portfolios", candidates: "portfolios", profile: "portfolios" },
    property: "languages",
    // The !! turns a length of 0 into false, because React would render the 0.
    render: ({ languages }) => !!languages?.length && <LanguagesViewBox list={languages} />,
  },
];
