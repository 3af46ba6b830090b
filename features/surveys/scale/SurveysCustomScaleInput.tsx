import { ScaleRadios } from "./ScaleRadios.tsx";
import { useScaleSelection, type ScaleInputProps } from "./useScaleSelection.ts";

/** Shows a scale of custom labels, best first. Options without a label cannot be selected. */
export const SurveysCustomScaleInput = (props: ScaleInputProps) => (
  <ScaleRadios
    {...props}
    {...useScaleSelection("custom", props)}
    textOf={({ label }) => label?.trim() || "?"}
    isUnselectable={({ label }) => !label?.trim()}
    labelPlacement="end"
    className="flex-col max-sm:gap-2"
  />
);
