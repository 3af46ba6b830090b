import { ScaleRadios } from "./ScaleRadios.tsx";
import { useScaleMark, type ScaleInputProps } from "./useScaleMark.ts";

/** Options in words, the best on top. One that has no words yet cannot be chosen. */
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
