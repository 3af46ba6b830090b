import { useRef } from "react";
import { useFormContext } from "react-hook-form";
import { ScaleNumberField } from "./ScaleNumberField.tsx";

const stepField = "scale.payload.step";

export function SurveysScaleSliderField({ markDirty }: { markDirty?: boolean }) {
  const { setValue, getValues } = useFormContext();
  /** The user's step. It returns after the first digit of a new maximum has lowered it. */
  const selectedStep = useRef<number>(undefined);
  /** Lowers the step if a smaller maximum leaves less than two steps. */
  function limitStep(max: number) {
    const current = Number(getValues(stepField));
    selectedStep.current ??= current;
    const step = Math.min(selectedStep.current, Math.max(1, Math.floor(max / 2)));
    if (max && step !== current) setValue(stepField, String(step), { shouldDirty: true, shouldValidate: true });
  }
  return (
    <div className="grid items-start gap-x-4 gap-y-5 sm:grid-cols-2">
      <ScaleNumberField type="slider" property="step" markDirty={markDirty} onChanged={(step) => (selectedStep.current = step)} />
      <ScaleNumberField type="slider" property="max" markDirty={markDirty} onChanged={limitStep} />
    </div>
  );
}
