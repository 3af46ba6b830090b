import { useTranslation } from "react-i18next";
import { analyticsXRanges } from "#common/records/analyticSchema.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";

const texts = "analytics.schemas:components.form.sectionField.fields";
const steps = analyticsXRanges.toReversed();

/** How much time each bar of a diagram covers. */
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
