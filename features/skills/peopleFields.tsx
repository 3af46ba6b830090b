import type { PersonFormCardPart } from "#kit/person/form/parts.ts";
import type { PersonFilterPart } from "#kit/person/peopleParts.ts";
import { SkillsMultiSelectField, SkillsRangesField } from "./public.ts";

export const filters: PersonFilterPart[] = [
  { of: { users: 4, candidates: 13 }, name: "skillIds", reads: "skills", needs: ["skills.module.read"], Several: SkillsMultiSelectField },
];

export const formCards: PersonFormCardPart[] = [
  {
    of: { users: 14, candidates: 9, profile: 10 },
    title: "skills:components.viewBox.title",
    members: ["skills"],
    isShown: ({ may, can }) => may("skills") && can("skills.module.read"),
    Content: () => <SkillsRangesField name="skills" markDirty />,
  },
];
