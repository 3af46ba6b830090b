/*
 * Stores skills and their levels as two records, where each level points to its skill through
 * `skillId` and the skill reads them back as `ranges`.
 */
import { paletteColors } from "../kinds.ts";
import { choice, declareRecord, link, number, owned, text, type RecordOf } from "../record.ts";

/**
 * `ranges` sorts by ascending `ordering`, without the minus sign that other records use for
 * descending, so it runs opposite to the page order.
 */
export const skill = declareRecord(
  "skill",
  {
    name: text({ required: true, max: 190, folded: true }),
    note: text({ max: 5000 }),
  },
  { ranges: owned("skillRange", "skillId", "ordering") },
);

/** Skill level. Pages list the highest `ordering` first. */
export const skillRange = declareRecord("skillRange", {
  skillId: link("skill", { required: true }),
  range: text({ required: true, max: 190 }),
  color: choice([...paletteColors, "no_color"], { required: true, default: "no_color" }),
  ordering: number({ integer: true }),
});

export type Skill = RecordOf<typeof skill>;
export type SkillRange = RecordOf<typeof skillRange>;
