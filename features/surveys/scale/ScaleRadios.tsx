import FormControlLabel from "@mui/material/FormControlLabel";
import Radio from "@mui/material/Radio";
import { useId } from "react";
import type { ScalePosition } from "#common/scales.ts";
import type { ScaleInputProps, useScaleSelection } from "./useScaleSelection.ts";

/** Props of read-only inputs. They are not `disabled`, which would grey them out and hide them from screen readers. */
export const readOnlyInput = { readOnly: true, tabIndex: -1, "aria-disabled": true } as const;

type ScaleRadiosProps = Pick<ScaleInputProps, "disabled" | "aria-labelledby"> &
  ReturnType<typeof useScaleSelection> & {
    textOf: (option: ScalePosition) => string;
    /** Position of the labels. */
    labelPlacement?: "bottom" | "end";
    /** Checks for positions that are greyed out. */
    isUnselectable?: (option: ScalePosition) => boolean;
    className: string;
  };

/** Shows a scale as radio buttons. */
export function ScaleRadios(props: ScaleRadiosProps) {
  const { options, selected, select, textOf, labelPlacement = "bottom", isUnselectable, disabled, className } = props;
  const name = useId();
  const isBelow = labelPlacement === "bottom";
  return (
    <div role="radiogroup" aria-labelledby={props["aria-labelledby"]} className={`flex ${className}`}>
      {options.map((option) => (
        <FormControlLabel
          key={option.position}
          label={textOf(option)}
          labelPlacement={labelPlacement}
          // a read-only scale greys out nothing
          disabled={!disabled && isUnselectable?.(option)}
          className={`${isBelow ? "mx-0! min-w-8" : ""} ${disabled ? "pointer-events-none" : ""}`}
          slotProps={{ typography: { className: isBelow ? "text-center text-xs" : "wrap-anywhere" } }}
          control={
            <Radio
              checked={option === selected}
              onChange={disabled ? undefined : () => select(option)}
              slotProps={{ input: { name, ...(disabled && readOnlyInput) } }}
            />
          }
        />
      ))}
    </div>
  );
}
