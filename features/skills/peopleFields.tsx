/*
 * Adds a skills filter to the lists of users and candidates, and a skills card to the person
 * forms, which include the profile.
 */
import type { PersonFormCardExtension } from "#kit/person/form/formExtensions.ts";
import type { PersonFilterExtension } from "#kit/person/peopleExtensions.ts";
import { SkillsMultiSelectField, SkillsRangesField } from "./public.ts";

export const filters: PersonFilterExtension[] = [
  {
    after: { users: "languageIds", candidates: "languageIds" },
    name: "skillIds",
    properties: "skills",
    needs: ["skills.module.read"],
    MultiField: SkillsMultiSelectField,
  },
];

export const formCards: PersonFormCardExtension[] = [
  {
    after: { users: "languages", candidates: "languages", profile: "languages" },
    title: "skills:components.viewBox.title",
    properties: ["skills"],
    // Both conditions are needed: the right to edit this person's skills, and the right to read
    // the skills that are offered for selection.
    isShown: ({ canEdit, can }) => canEdit("skills") && can("skills.module.read"),
    Content: () => <SkillsRangesField name="skills" markDirty />,
  },
];
