import type { PersonFormCardPart } from "#kit/person/form/parts.ts";
import type { PersonCardPart, PersonFilterPart } from "#kit/person/peopleParts.ts";
import { LanguagesMultiSelectField } from "./public.ts";
import { LanguagesRangesField, LanguagesViewBox } from "./abilities.tsx";

export const cards: PersonCardPart[] = [
  {
    of: { users: 11, candidates: 11, profile: 7 },
    reads: "languages",
    draw: ({ languages }) => !!languages?.length && <LanguagesViewBox list={languages} />,
  },
];

export const filters: PersonFilterPart[] = [
  { of: { users: 3, candidates: 12 }, name: "languageIds", reads: "languages", Several: LanguagesMultiSelectField },
];

export const formCards: PersonFormCardPart[] = [
  {
    of: { users: 13, candidates: 8, profile: 9 },
    title: "languages:components.viewBox.title",
    members: ["languages"],
    Content: () => <LanguagesRangesField name="languages" markDirty />,
  },
];
