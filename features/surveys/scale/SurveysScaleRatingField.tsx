/*
 * Edits the range of a rating scale: a number field for the maximum and a checkbox that switches
 * the minimum between 0 and 1.
 */
import Checkbox from "@mui/material/Checkbox";
import FormControlLabel from "@mui/material/FormControlLabel";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { ScaleNumberField } from "./ScaleNumberField.tsx";

export function SurveysScaleRatingField({ markDirty }: { markDirty?: boolean }) {
  const { t } = useTranslation("surveys");
  const { setValue, getValues } = useFormContext();
  // `Number` lets both "0" and 0 tick the box, while a missing minimum gives NaN and leaves it
  // clear.
  const startsAtZero = Number(useWatch({ name: "scale.payload.min" })) === 0;
  const update = (property: string, value: number) =>
    setValue(`scale.payload.${property}`, value, { shouldDirty: true, shouldValidate: true });

  // `startsAtZero` keeps its value from the last render, so it still tells the old minimum after
  // the first update. Unticking on a scale from 0 to 1 gives 1 to 2.
  function toggle() {
    update("min", startsAtZero ? 1 : 0);
    // a scale from 1 to 1 would have only one position
    if (startsAtZero && Number(getValues("scale.payload.max")) === 1) update("max", 2);
  }
  return (
    <div className="grid items-end gap-x-4 gap-y-5 sm:grid-cols-2">
      <ScaleNumberField type="rating" property="max" textKey="maxValue" markDirty={markDirty} />
      <FormControlLabel
        label={t("surveys:components.scale.form.ratingField.fieldLabel.minValueZero")}
        control={<Checkbox checked={startsAtZero} onChange={toggle} />}
      />
    </div>
  );
}
