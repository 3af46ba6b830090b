import { useMemo, useState } from "react";
import type { ScaleType } from "#common/kinds.ts";
import { isRating, positions, type ScalePayload, type ScalePosition } from "#common/scales.ts";

export type ScaleInputProps = {
  payload: ScalePayload;
  /** Rating from 0 to 1. If it matches no position, none is selected. */
  value?: number | null;
  /** Whether the scale is read-only. */
  disabled?: boolean;
  /** Called with the selected rating, or with undefined when it is cleared. */
  onChange?: (value?: number) => void;
  /** Id of the element with the question. */
  "aria-labelledby"?: string;
};

type Selection = { forValue: unknown; rating?: number };
const selectionOf = (value: unknown): Selection => ({ forValue: value, rating: isRating(value) ? value : undefined });

/** Returns the positions of a scale and the selected one. The user's selection is kept until `value` changes. */
export function useScaleSelection(type: ScaleType, { payload, value, onChange }: ScaleInputProps) {
  const options = useMemo(() => positions({ type, payload }), [type, payload]);
  const [stored, setSelection] = useState(() => selectionOf(value));
  const selection = Object.is(stored.forValue, value) ? stored : selectionOf(value);
  if (selection !== stored) setSelection(selection);

  function select(option?: ScalePosition) {
    setSelection({ forValue: value, rating: option?.value });
    onChange?.(option?.value);
  }
  return { options, selected: options.find((option) => option.value === selection.rating), select };
}
