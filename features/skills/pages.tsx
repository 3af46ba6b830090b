/*
 * Creates the pages of the skills section from its store and a form that adds levels to the shared
 * dictionary form. The form checks its values with the schema, and `toBody` numbers the levels
 * before they are sent.
 */
import { useTranslation } from "react-i18next";
import { array, looseObject, minLength, pipe } from "valibot";
import { skill, skillRange } from "#common/records/skill.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { DictionaryForm, isAwaited, type DictionaryFormProps } from "#kit/dictionary/DictionaryForm.tsx";
import { dictionaryPages } from "#kit/dictionary/dictionaryPages.tsx";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { toBody, toRows } from "./rules.ts";
import { SkillsRangesFieldGroup } from "./SkillsRangesFieldGroup.tsx";
import { skills, type SkillWithRanges } from "./store.ts";

/**
 * `ordering` is left out because it is not an input: `toBody` derives it from the position, so the
 * first of three rows gets 3 and the last gets 1.
 */
const { range, color } = skillRange.fields;
/**
 * At least one level is required, and an empty list is reported with the given translation key.
 */
const schema = looseObject({
  ...recordSchema(skill, "skills").entries,
  ranges: pipe(
    array(recordSchema({ fields: { range, color } }, "skills")),
    minLength(1, "skills:components.forms.validation.ranges.required"),
  ),
});
const alwaysSent = ["ranges"];

function SkillsForm(props: DictionaryFormProps<SkillWithRanges>) {
  const { t } = useTranslation("skills");
  const rows = { empty: { ranges: [] }, of: (entry: SkillWithRanges) => ({ ranges: toRows(entry, props.mode === "copy") }) };
  // The card is marked as loading while `isAwaited` holds for these props.
  const ranges = (
    <CardBox title={t("skills:components.form.sectionTitle.ranges")} status={isAwaited(props) ? "loading" : undefined}>
      <SkillsRangesFieldGroup markDirty />
    </CardBox>
  );
  return <DictionaryForm {...props} schema={schema} rows={rows} sends={alwaysSent} toBody={toBody} cards={ranges} />;
}

export const { Root, List, Create, Edit } = dictionaryPages(skills, { Form: SkillsForm });
