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

type Mark = { of: unknown; rating?: number };
const markOf = (value: unknown): Mark => ({ of: value, rating: isRating(value) ? value : undefined });

/** Returns the positions of a scale and the selected one. The user's selection is kept until `value` changes. */
export function useScaleMark(type: ScaleType, { payload, value, onChange }: ScaleInputProps) {
  const places = useMemo(() => positions({ type, payload }), [type, payload]);
  const [held, setMark] = useState(() => markOf(value));
  const mark = Object.is(held.of, value) ? held : markOf(value);
  if (mark !== held) setMark(mark);

  function choose(place?: ScalePosition) {
    setMark({ of: value, rating: place?.value });
    onChange?.(place?.value);
  }
  return { places, marked: places.find((place) => place.value === mark.rating), choose };
}
