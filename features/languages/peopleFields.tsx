import type { PersonFormCardPart } from "#kit/person/form/parts.ts";
import type { PersonFilterPart } from "#kit/person/peopleParts.ts";
import { LanguagesMultiSelectField, LanguagesRangesField } from "./public.ts";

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
