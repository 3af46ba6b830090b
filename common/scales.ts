// Values of scale positions and averages of ratings, shared by the service's validation and
// the client's inputs, results and charts.
import type { ScaleType } from "./kinds.ts";

/** Pairs of labels; the first one of each has the value 0. */
export const surveyChoiceVariants = ["no-yes", "false-true", "disagree-agree"] as const;
export type SurveyChoiceVariant = (typeof surveyChoiceVariants)[number];

export const surveyIconicIcons = ["star", "heart", "finger"] as const;
export type SurveyIconicIcon = (typeof surveyIconicIcons)[number];

/** Option with its position; the first is the best. */
export type ScaleOption = { id?: string; label: string; ordering?: number };

/** Settings of a scale, by type. */
export type ScalePayload = {
  /** Selected faces, from 0 (unhappiest) to 4. */
  checked?: number[];
  variants?: SurveyChoiceVariant;
  min?: number;
  max?: number;
  step?: number;
  icon?: SurveyIconicIcon;
  options?: ScaleOption[];
};
export type Scale = { type: ScaleType; payload: ScalePayload };

export type ScalePosition = {
  /** Number of a face, keyword, number, or option id. */
  position: number | string;
  /** Stored value from 0 to 1, rounded to hundredths. */
  value: number;
  /** Label of a custom option. */
  label?: string;
};

/** Rounds a share to hundredths, half up. Multiplies first, because 0.57 × 100 is not 57 in floating point. */
const toHundredths = (part: number, total: number) => Math.floor((100 * part) / total + 0.5) / 100;

const steps = (from: number, count: number, step = 1) => Array.from({ length: count }, (_, index) => from + index * step);

/** Limits for the preview of settings that are still being typed. */
const maxRating = 10;
/** Positions of the longest scale, a slider from 0 to 100. */
const maxAmounts = 101;
/** Returns the selectable amounts. The last can exceed the maximum if that is not a multiple of the step. */
function amounts({ step, max }: ScalePayload): number[] {
  const count = Math.ceil(Number(max) / Number(step)) + 1;
  return count > 1 && count <= maxAmounts ? steps(0, count, Number(step)) : [];
}

const optionsOf = ({ options = [] }: ScalePayload) => options.toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0));

function positionKeysOf({ type, payload }: Scale): (number | string)[] {
  switch (type) {
    case "mood":
      return payload.checked ?? [];
    case "choice":
      return payload.variants?.split("-") ?? [];
    case "rating":
      return payload.max ? steps(Number(payload.min), Math.min(Number(payload.max) - Number(payload.min), maxRating) + 1) : [];
    case "iconic":
    case "slider":
      return amounts(payload);
    default:
      return [];
  }
}

/** Returns all positions of a scale in display order. Options start with the best, other scales with the lowest. */
export function positions(scale?: Scale | null): ScalePosition[] {
  if (scale?.type === "custom") {
    const options = optionsOf(scale.payload);
    const last = options.length - 1;
    return options.map(({ id, label }, index) => ({
      position: id ?? String(index),
      value: last ? toHundredths(last - index, last) : 1,
      label,
    }));
  }
  const keys = scale ? positionKeysOf(scale) : [];
  return keys.map((position, index) => ({ position, value: index === 0 ? 0 : toHundredths(index, keys.length - 1) }));
}

export const isRating = (value: unknown): value is number => typeof value === "number" && !Number.isNaN(value);

/** Returns the position with exactly this value, if there is one. */
export const positionOf = (scale: Scale, rating: unknown) => positions(scale).find(({ value }) => value === rating)?.position;

/**
 * Returns the exact mean of ratings, from 0 to 1. Stored ratings are rounded to hundredths: on a scale from 1 to 10, a 6 is stored as 0.56.
 * Their mean would differ from that of the numbers that people have selected, so positions are counted instead.
 */
export function averageOf(ratings: readonly number[], scale?: Scale | null): number {
  const steps = positions(scale).length - 1;
  const unitsPerRating = steps > 0 ? steps : 100;
  const sum = ratings.reduce((units, rating) => units + Math.round(rating * unitsPerRating), 0);
  return ratings.length ? sum / (ratings.length * unitsPerRating) : 0;
}

/** Converts a mean rating to a number on the scale, rounded to tenths. Returns undefined for scales without numbers. */
export function toScaleNumber(scale: Scale, rating: number): number | undefined {
  const scalePositions = positions(scale);
  const [first, last] = [scalePositions[0]?.position, scalePositions.at(-1)?.position];
  if (typeof first !== "number" || typeof last !== "number") return undefined;
  // The addend compensates for halves that floating point represents slightly too low.
  return Math.floor(10 * (first + rating * (last - first)) + 0.5 + 1e-9) / 10;
}

/** Returns a whole percentage; 0 if the total is 0. */
export const percentOf = (count: number, total: number) => (total ? Math.floor((100 * count) / total + 0.5) : 0);

export type ScaleCount = ScalePosition & { count: number; percent: number };

/** Counts the ratings per position, for scales of faces, keywords or options. */
export function countPositions(scale: Scale, ratings: readonly number[]): ScaleCount[] {
  const counted = positions(scale).map((one) => ({ ...one, count: ratings.filter((rating) => rating === one.value).length }));
  // Percentages refer to all ratings, but on custom scales only to those that match an option.
  const total = scale.type === "custom" ? counted.reduce((sum, { count }) => sum + count, 0) : ratings.length;
  return counted.map((one) => ({ ...one, percent: percentOf(one.count, total) }));
}

/** Returns lowest, highest and mean rating in the scale's numbers; undefined for scales without numbers. The mean is rounded to tenths. */
export function rangeOf(scale: Scale, ratings: readonly number[]): { min: number; max: number; average: number } | undefined {
  const average = toScaleNumber(scale, averageOf(ratings, scale));
  if (!ratings.length || average === undefined) return undefined;
  const numberOf = (rating: number) => Number(positionOf(scale, rating) ?? positions(scale)[0]!.position);
  return {
    min: numberOf(ratings.reduce((a, b) => Math.min(a, b))),
    max: numberOf(ratings.reduce((a, b) => Math.max(a, b))),
    average,
  };
}
