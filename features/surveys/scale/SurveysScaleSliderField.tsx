import { useFormContext } from "react-hook-form";
import { ScaleNumberField } from "./ScaleNumberField.tsx";

export function SurveysScaleSliderField({ markDirty }: { markDirty?: boolean }) {
  const { setValue, getValues } = useFormContext();
  /** Lowers the step if a smaller maximum leaves less than two steps. */
  function lowerStep(max: number) {
    const maxStep = Math.max(1, Math.floor(max / 2));
    if (max && Number(getValues("scale.payload.step")) > maxStep)
      setValue("scale.payload.step", String(maxStep), { shouldDirty: true, shouldValidate: true });
  }
  return (
    <div className="grid items-start gap-x-4 gap-y-5 sm:grid-cols-2">
      <ScaleNumberField type="slider" property="step" markDirty={markDirty} />
      <ScaleNumberField type="slider" property="max" markDirty={markDirty} onChanged={lowerStep} />
    </div>
  );
}
