import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { ScaleType } from "#common/kinds.ts";
import type { NumberField } from "#common/record.ts";
import { scaleFields } from "#common/scalePayload.ts";
import type { ScalePayload } from "#common/scales.ts";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";

type NumericScaleType = "rating" | "iconic" | "slider";
type Props = {
  type: Extract<ScaleType, NumericScaleType>;
  property: "max" | "step";
  /** Name of the field in the translations, if it differs from the property. */
  textKey?: string;
  markDirty?: boolean;
  /** Adjusts a new value before it is set. Receives the payload from before the change. */
  adjust?: (value: string, payload: ScalePayload) => string;
  /** Called after the number has changed. */
  onChanged?: (value: number) => void;
};

/** Edits a numeric setting of a scale within its limits. */
export function ScaleNumberField({ type, property, textKey = property, markDirty, adjust, onChanged }: Props) {
  const { t } = useTranslation("surveys");
  const { setValue, getValues } = useFormContext();
  const payload = useWatch({ name: "scale.payload" });
  const limits = (scaleFields[type](payload) as Record<string, NumberField>)[property]!;
  const name = `scale.payload.${property}`;
  return (
    <InputNumberField
      name={name}
      label={t(`surveys:components.scale.form.${type}Field.fieldLabel.${textKey}`)}
      required
      markDirty={markDirty}
      InputProps={{ inputProps: { min: limits.min, max: limits.max, step: limits.step ?? 1 } }}
      onChange={(value) => {
        const adjusted = adjust ? adjust(value, getValues("scale.payload")) : value;
        setValue(name, adjusted, { shouldDirty: true, shouldValidate: true });
        onChanged?.(Number(adjusted));
      }}
    />
  );
}
