/*
 * Edits a skill together with its levels. The shared `DictionaryForm` handles the skill's own
 * fields, and this form adds a card with the list of levels. Stored levels become rows through
 * `toRows`, the schema checks them, and `toBody` turns their positions back into `ordering`.
 */
import { useTranslation } from "react-i18next";
import { array, looseObject, minLength, pipe } from "valibot";
import { skill, skillRange } from "#common/records/skill.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { FormCard } from "#kit/form/FormFrame.tsx";
import { toBody, toRows } from "./rules.ts";
import { SkillsRangesFieldGroup } from "./SkillsRangesFieldGroup.tsx";
import type { SkillWithRanges } from "./store.ts";

const { range, color } = skillRange.fields;
/**
 * `looseObject` keeps keys that the schema does not name. A skill without levels fails
 * `minLength`, and the message is a translation key, not a text.
 */
const schema = looseObject({
  ...recordSchema(skill, "skills").entries,
  ranges: pipe(
    array(recordSchema({ fields: { range, color } }, "skills")),
    minLength(1, "skills:components.forms.validation.ranges.required"),
  ),
});
/**
 * `toBody` maps over `ranges` without a check, so the levels must be among its values even if only
 * the name was edited.
 */
const alwaysSent = ["ranges"];

export function SkillsForm(props: RecordFormProps<SkillWithRanges>) {
  const { t } = useTranslation("skills");
  // A new skill starts with an empty list. In copy mode the rows lose their ids, so they do not
  // refer to the levels of the source skill.
  const rows = { empty: { ranges: [] }, of: (entry: SkillWithRanges) => ({ ranges: toRows(entry, { isCopy: props.mode === "copy" }) }) };
  const rangesCard = (
    <FormCard title={t("skills:components.form.sectionTitle.ranges")}>
      <SkillsRangesFieldGroup markDirty />
    </FormCard>
  );
  return <DictionaryForm {...props} schema={schema} rows={rows} alwaysSent={alwaysSent} toBody={toBody} cards={rangesCard} />;
}
