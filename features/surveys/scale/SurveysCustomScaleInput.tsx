import { ScaleRadios } from "./ScaleRadios.tsx";
import { useScaleMark, type ScaleInputProps } from "./useScaleMark.ts";

/** Shows a scale of custom labels, best first. Options without a label cannot be selected. */
export const SurveysCustomScaleInput = (props: ScaleInputProps) => (
  <ScaleRadios
    {...props}
    {...useScaleMark("custom", props)}
    textOf={({ label }) => label?.trim() || "?"}
    isClosed={({ label }) => !label?.trim()}
    labelPlacement="end"
    className="flex-col max-sm:gap-2"
  />
);
