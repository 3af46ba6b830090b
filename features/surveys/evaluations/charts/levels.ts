import { cutText } from "#kit/charts/data.ts";
import { writeNumber } from "#core/i18n/numbers.ts";
import { positionOf, positions, rangeOf, share, type Scale } from "#common/scales.ts";

/** A mark on the axis of ratings. */
export type Level = {
  value: number;
  text: string;
  /** The number of a face, which is drawn in place of the text. */
  face?: number;
  /** What the mark stands for, where it only shows a number. */
  hint?: string;
};

const plain = [0, 0.2, 0.4, 0.6, 0.8, 1];

/** What can be chosen on the scale, from the least to the best. Words go by the names that `nameWord` has for them. */
export function scaleChartTicks(scale: Scale | null | undefined, nameWord: (word: string) => string): Level[] {
  if (!scale) return plain.map((value) => ({ value, text: writeNumber(value) }));
  return positions(scale)
    .map(({ position, value, label }): Level => {
      if (scale.type === "mood") return { value, text: String(Number(position) + 1), face: Number(position) };
      if (scale.type === "custom") return { value, text: writeNumber(value), hint: label };
      return { value, text: typeof position === "number" ? writeNumber(position) : nameWord(position) };
    })
    .toSorted((a, b) => a.value - b.value);
}

/** As many marks as have room on an axis, with the first and the last among them. */
export function fitting<T>(marks: T[], length: number, room: number): T[] {
  const last = marks.length - 1;
  const gap = length / last;
  const step = [1, 2, 5, 10, 20, 50].find((count) => count * gap >= room) ?? last;
  const shown = marks.filter((_, index) => index % step === 0 && (index + step <= last || index === last));
  return last > 0 && last % step ? [...shown, marks[last]!] : shown;
}

/** A value in the words of the scale: its own numbers, or else per cents. */
export function readingOf(scale: Scale | null | undefined, value: number): string {
  if (scale?.type === "custom") return writeNumber(value);
  const position = scale && scale.type !== "mood" && (positionOf(scale, value) ?? rangeOf(scale, [value])?.average);
  return typeof position === "number" ? writeNumber(position) : `${writeNumber(share(value, 1))}%`;
}

/** What a letter of an axis takes, and a whole axis that stands upright. */
export const characterWidth = 7;
export const axisWidth = (levels: Level[]) =>
  Math.max(44, ...levels.map(({ text, face, hint }) => (face === undefined ? text.length * characterWidth : 0) + (hint ? 32 : 16)));

/** A name in two lines at most, where one is too short for it. */
export function toLines(name: string, length: number): string[] {
  const end = name.length > length ? name.lastIndexOf(" ", length) : -1;
  return (end > 0 ? [name.slice(0, end), name.slice(end + 1)] : [name]).map((text) => cutText(text, length));
}
