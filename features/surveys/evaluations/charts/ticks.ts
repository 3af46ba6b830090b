import { cutText } from "#kit/charts/data.ts";
import { formatNumber } from "#core/i18n/numbers.ts";
import { roundToHundredths } from "#core/lib/numbers.ts";
import { positions, percentOf, toScaleNumber, type Scale } from "#common/scales.ts";

/** A tick on the rating axis. */
export type AxisTick = {
  value: number;
  text: string;
  /** Index of the face that is drawn in place of the text. */
  face?: number;
  /** Meaning of the tick if its text is only a number. */
  hint?: string;
};

const defaultValues = [0, 0.2, 0.4, 0.6, 0.8, 1];

/** Returns the positions of the scale as axis ticks in ascending order. `translateWord` translates positions that are words. */
export function scaleChartTicks(scale: Scale | null | undefined, translateWord: (word: string) => string): AxisTick[] {
  if (!scale) return defaultValues.map((value) => ({ value, text: formatNumber(value) }));
  return positions(scale)
    .map(({ position, value, label }): AxisTick => {
      if (scale.type === "mood") return { value, text: String(Number(position) + 1), face: Number(position) };
      if (scale.type === "custom") return { value, text: formatNumber(value), hint: label };
      return { value, text: typeof position === "number" ? formatNumber(position) : translateWord(position) };
    })
    .toSorted((a, b) => a.value - b.value);
}

/** Returns as many ticks as fit on an axis, including the first and the last. */
export function fitTicks<T>(ticks: T[], length: number, minGap: number): T[] {
  const last = ticks.length - 1;
  const gap = length / last;
  const step = [1, 2, 5, 10, 20, 50].find((count) => count * gap >= minGap) ?? last;
  // leaves out a tick that is less than a step away from the last one
  return ticks.filter((_, index) => index === last || (index % step === 0 && index + step <= last));
}

/** Formats a rating as a number on the scale, or else as a percentage. */
export function formatRating(scale: Scale | null | undefined, value: number): string {
  if (scale?.type === "custom") return formatNumber(roundToHundredths(value));
  const percentage = `${formatNumber(percentOf(value, 1))}%`;
  // positions of faces are numbers too, but users do not see them
  if (!scale || scale.type === "mood") return percentage;
  const number = toScaleNumber(scale, value);
  return number === undefined ? percentage : formatNumber(number);
}

/** Estimated width of a character in axis labels, in pixels. */
export const characterWidth = 7;
/** Returns the width of a vertical axis that fits its labels, in pixels. */
export function axisWidth(ticks: AxisTick[]) {
  const [minWidth, padding, hintIconWidth] = [44, 16, 16];
  const textWidth = ({ text, face }: AxisTick) => (face === undefined ? text.length * characterWidth : 0);
  return Math.max(minWidth, ...ticks.map((tick) => textWidth(tick) + padding + (tick.hint ? hintIconWidth : 0)));
}

/** Splits a name into two lines if it is too long for one, and truncates lines that are still too long. */
export function toLines(name: string, length: number): string[] {
  const lineEnd = name.length > length ? name.lastIndexOf(" ", length) : -1;
  const lines = lineEnd > 0 ? [name.slice(0, lineEnd), name.slice(lineEnd + 1)] : [name];
  return lines.map((text) => cutText(text, length));
}
