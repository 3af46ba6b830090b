/*
 * Adds a skills card after the languages card of users, candidates and the profile.
 */
import type { PersonCardExtension } from "#kit/person/peopleExtensions.ts";
import { SkillsViewBox } from "./SkillsViewBox.tsx";

export const cards: PersonCardExtension[] = [
  {
    after: { users: "languages", candidates: "languages", profile: "languages" },
    property: "skills",
    // `!!` matters here, because React would print the 0 of an empty list.
    render: ({ skills }) => !!skills?.length && <SkillsViewBox list={skills} />,
  },
];
