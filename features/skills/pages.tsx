import { array, looseObject, minLength, pipe } from "valibot";
import { skill, skillRange } from "#common/records/skill.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { DictionaryForm, isAwaited, type DictionaryFormProps } from "#kit/dictionary/DictionaryForm.tsx";
import { dictionaryPages } from "#kit/dictionary/dictionaryPages.tsx";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { useTranslation } from "react-i18next";
import { SkillsRangesFieldGroup } from "./SkillsRangesFieldGroup.tsx";
import { rangesOf, skills, type SkillWithRanges } from "./store.ts";

const { range, color } = skillRange.fields;
const schema = looseObject({
  ...recordSchema(skill, "skills").entries,
  ranges: pipe(
    array(recordSchema({ fields: { range, color } }, "skills")),
    minLength(1, "skills:components.forms.validation.ranges.required"),
  ),
});
const alwaysSent = ["ranges"];

/** A copy has levels of its own. */
const rowsFor = (isCopy: boolean) => ({
  empty: { ranges: [] },
  of: (entry: SkillWithRanges) => ({
    ranges: rangesOf(entry).map(({ id, range, color }) => ({ ...(!isCopy && { id }), range, color })),
  }),
});
/** Levels are sent in the order shown; the first has the highest number. */
const toBody = ({ ranges, ...values }: Record<string, unknown>) => {
  const rows = ranges as object[];
  return { ...values, ranges: rows.map((row, place) => ({ ...row, ordering: rows.length - place })) };
};

function SkillsForm(props: DictionaryFormProps<SkillWithRanges>) {
  const { t } = useTranslation("skills");
  const ranges = (
    <CardBox title={t("skills:components.form.sectionTitle.ranges")} status={isAwaited(props) ? "loading" : undefined}>
      <SkillsRangesFieldGroup markDirty />
    </CardBox>
  );
  return (
    <DictionaryForm {...props} schema={schema} rows={rowsFor(props.mode === "copy")} sends={alwaysSent} toBody={toBody} cards={ranges} />
  );
}

export const { Root, List, Create, Edit } = dictionaryPages(skills, { Form: SkillsForm });
