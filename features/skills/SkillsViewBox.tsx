/*
 * Shows a person's skills and their levels by converting them to the name and level pairs that
 * `AbilitiesBox` displays.
 */
import { useTranslation } from "react-i18next";
import type { Skill, SkillRange } from "#common/records/skill.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { AbilitiesBox } from "#kit/person/abilities/AbilitiesBox.tsx";

type SkillsViewBoxProps = {
  list?: { skill?: Pick<Skill, "name"> | null; range?: Pick<SkillRange, "range" | "color"> | null }[] | null;
  status?: RequestStatus;
  className?: string;
};

/**
 * A missing list is treated as empty. An entry may lack its skill or level: "SQL" with a null
 * range becomes the name "SQL" with a null level. `status` and `className` are passed on
 * unchanged.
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
