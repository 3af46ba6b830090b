/*
 * Adds languages to the filters for people and to the forms that edit them.
 */
import type { PersonFormCardExtension } from "#kit/person/form/formExtensions.ts";
import type { PersonFilterExtension } from "#kit/person/peopleExtensions.ts";
import { LanguagesMultiSelectField, LanguagesRangesField } from "./public.ts";

/**
 * The filter's own name is languageIds, while the property it belongs to is languages.
 */
export const filters: PersonFilterExtension[] = [
  {
    after: { users: "roleIds", candidates: "tagIds" },
    name: "languageIds",
    properties: "languages",
    MultiField: LanguagesMultiSelectField,
  },
];

export const formCards: PersonFormCardExtension[] = [
  {
    after: { users: "inventories", candidates: "experiences", profile: "inventories" },
    title: "languages:components.viewBox.title",
    properties: ["languages"],
    // The field's name matches the entry in properties above.
    Content: () => <LanguagesRangesField name="languages" markDirty />,
  },
];
