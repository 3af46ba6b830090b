import FormControlLabel from "@mui/material/FormControlLabel";
import Radio from "@mui/material/Radio";
import { useId } from "react";
import type { ScalePosition } from "#common/scales.ts";
import type { ScaleInputProps, useScaleMark } from "./useScaleMark.ts";

/** What only shows something is not drawn as disabled, and assistants read it too. */
export const readOnlyInput = { readOnly: true, tabIndex: -1, "aria-disabled": true } as const;

type ScaleRadiosProps = Pick<ScaleInputProps, "disabled" | "aria-labelledby"> &
  ReturnType<typeof useScaleMark> & {
    textOf: (place: ScalePosition) => string;
    /** Where the words stand. */
    labelPlacement?: "bottom" | "end";
    isClosed?: (place: ScalePosition) => boolean;
    className: string;
  };

/** A scale of which every position is a radio button. */
export function ScaleRadios(props: ScaleRadiosProps) {
  const { places, marked, choose, textOf, labelPlacement = "bottom", isClosed, disabled, className } = props;
  const name = useId();
  const isBelow = labelPlacement === "bottom";
  return (
    <div role="radiogroup" aria-labelledby={props["aria-labelledby"]} className={`flex ${className}`}>
      {places.map((place) => (
        <FormControlLabel
          key={place.position}
          label={textOf(place)}
          labelPlacement={labelPlacement}
          disabled={!disabled && isClosed?.(place)}
          className={`${isBelow ? "mx-0! min-w-8" : ""} ${disabled ? "pointer-events-none" : ""}`}
          slotProps={{ typography: { className: isBelow ? "text-center text-xs" : "wrap-anywhere" } }}
          control={
            <Radio
              checked={place === marked}
              onChange={disabled ? undefined : () => choose(place)}
              slotProps={{ input: { name, ...(disabled && readOnlyInput) } }}
            />
          }
        />
      ))}
    </div>
  );
}
