/*
 * Edits the only setting offered for a choice scale, its label variant. The selection is stored in
 * the surrounding form under `scale.payload.variants`, and the option texts are translated from
 * the variant names.
 */
import { useTranslation } from "react-i18next";
import { surveyChoiceVariants } from "#common/scales.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";

export function SurveysScaleChoiceField({ markDirty }: { markDirty?: boolean }) {
  const { t } = useTranslation("surveys");
  return (
    <InputSelectField
      name="scale.payload.variants"
      label={t("surveys:components.scale.form.choiceField.fieldLabel.variants")}
      required
      markDirty={markDirty}
      needUnregister={false}
      options={surveyChoiceVariants.map((value) => ({ value, label: t(`surveys:constants.scale.choice.${value}`) }))}
      className="sm:max-w-80"
    />
  );
}
