/*
 * Renders a required select field whose options are the shared list of chart ranges in reverse
 * order.
 */
import { useTranslation } from "react-i18next";
import { analyticsXRanges } from "#common/records/analyticSchema.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";

const texts = "analytics.schemas:components.form.sectionField.fields";
/**
 * `toReversed` returns a copy, so the imported array keeps its order for other modules that use
 * it.
 */
const steps = analyticsXRanges.toReversed();

/** Selects the period covered by each bar of a chart. */
export function TimeStepField({ name }: { name: string }) {
  const { t } = useTranslation("analytics.schemas");
  return (
    <InputSelectField
      name={name}
      required
      markDirty
      label={t(`${texts}.fieldLabel.xRange`)}
      options={steps.map((value) => ({ value, label: t(`${texts}.xRange.${value}`) }))}
    />
  );
}
