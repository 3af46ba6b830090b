/*
 * Shows a rating scale as radio buttons labelled with their position, in a row that scrolls
 * sideways when space runs out.
 */
import { ScaleRadios } from "./ScaleRadios.tsx";
import { useScaleSelection, type ScaleInputProps } from "./useScaleSelection.ts";

export const SurveysRatingScaleInput = (props: ScaleInputProps) => (
  <ScaleRadios
    {...props}
    {...useScaleSelection("rating", props)}
    textOf={({ position }) => String(position)}
    className="max-w-140 justify-between overflow-x-auto sm:gap-2"
  />
);
