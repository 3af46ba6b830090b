/*
 * Holds the two ways a person's skills appear: a form field that selects skills with levels, and a
 * box that displays them. The field looks levels up in the skill records by id, while the box gets
 * names and levels ready in its `list`. Both hand the level's `range` to the shared components as
 * `name`.
 */
import { useTranslation } from "react-i18next";
import type { Skill, SkillRange } from "#common/records/skill.ts";
import { useRecord, useRecordLookup } from "#core/records/useRecords.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { AbilitiesBox } from "#kit/person/abilities/AbilitiesBox.tsx";
import { abilitiesField } from "#kit/person/abilities/abilitiesField.tsx";
import { skillsPickers } from "./pickers.ts";
import { rangesOf } from "./rules.ts";
import { skills, type SkillWithRanges } from "./store.ts";

const { entity, joins } = skills.store;

export const SkillsRangesField = abilitiesField({
  feature: "skills",
  one: "Skill",
  many: "Skills",
  member: "skillId",
  pickers: skillsPickers,
  useLevels(id) {
    // The result is not used: the call subscribes the field to this skill, so its levels appear
    // once it has loaded.
    useRecord(entity, id, joins);
    const find = useRecordLookup<SkillWithRanges>(entity, joins);
    // `rangesOf` accepts a skill that was not found and returns an empty list, otherwise the
    // levels with the highest first.
    return (wanted) => rangesOf(find(wanted)).map((level) => ({ ...level, name: level.range }));
  },
});

type SkillsViewBoxProps = {
  list?: { skill?: Pick<Skill, "name"> | null; range?: Pick<SkillRange, "range" | "color"> | null }[] | null;
  status?: RequestStatus;
  className?: string;
};

/**
 * Null and undefined lists both become empty, and a missing level stays missing instead of
 * becoming an object without a name.
 */
export function SkillsViewBox({ list, ...box }: SkillsViewBoxProps) {
  const { t } = useTranslation("skills");
  return (
    <AbilitiesBox
      {...box}
      title={t("skills:components.viewBox.title")}
      notSelected={t("skills:components.viewBox.infoText.notSelected")}
      list={(list ?? []).map(({ skill, range }) => ({ name: skill?.name, level: range && { name: range.range, color: range.color } }))}
    />
  );
}
