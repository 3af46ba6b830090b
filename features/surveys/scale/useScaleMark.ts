import { useMemo, useState } from "react";
import type { ScaleType } from "#common/kinds.ts";
import { isRating, positions, type ScalePayload, type ScalePosition } from "#common/scales.ts";

export type ScaleInputProps = {
  payload: ScalePayload;
  /** The rating to show: from 0 to 1. What fits no position marks none. */
  value?: number | null;
  /** Only shows what was chosen. */
  disabled?: boolean;
  /** Told the rating that was chosen, or nothing once the mark is taken away. */
  onChange?: (value?: number) => void;
  /** The element that asks the question. */
  "aria-labelledby"?: string;
};

type Mark = { of: unknown; rating?: number };
const markOf = (value: unknown): Mark => ({ of: value, rating: isRating(value) ? value : undefined });

/** What can be chosen, and what is: by the user, until another value is given. */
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
