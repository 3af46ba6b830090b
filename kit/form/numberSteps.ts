import { roundHalfUp } from "#core/lib/numbers.ts";
import type { NumberStep } from "#core/constants/forms.ts";

export type NumberBounds = { min?: number; max?: number };

const isNumber = (value: unknown): value is number => typeof value === "number" && !Number.isNaN(value);

/** Moves the point of a number within its text, which leaves no crumbs as a multiplication does. */
function shift(value: number, places: number) {
  const [digits, exponent = "0"] = String(value).split("e");
  return Number(`${digits}e${Number(exponent) + places}`);
}

const round = (value: number, decimals: number) => shift(roundHalfUp(shift(value, decimals)), -decimals);

/** Keeps a typed number within its bounds; a text that is no number yet stays as it is. */
export function clampNumber(text: string, { min, max }: NumberBounds): string {
  if (text === "-0") return "0";
  const value = Number.parseFloat(text);
  if (isNumber(min) && value < min) return String(min);
  if (isNumber(max) && value > max) return String(max);
  return text;
}

/** The same while somebody types: "1" stays where 2 is the least and 12 allowed, and "0" where that is 0.25, until the field is left. */
export function clampTyped(text: string, { min, max }: NumberBounds): string {
  const value = Number.parseFloat(text);
  const goesOn = (min ?? 0) < 1 ? value >= 0 : value > 0 && value * 10 <= (max ?? Infinity);
  const isBegun = isNumber(min) && value < min && goesOn;
  return clampNumber(text, isBegun ? { max } : { min, max });
}

/** What a press on plus or minus makes of a number. An empty field begins at the fallback or at the nearer bound. */
export function stepNumber(
  text: string,
  direction: NumberStep,
  { step, fallback, min, max }: NumberBounds & { step?: number; fallback?: number },
): string {
  const isUp = direction === "plus";
  const decimals = step === undefined ? 1 : Math.max(String(step).length - 1, 1);
  const next = Number.parseFloat(text) + (isUp ? 1 : -1) * (step ?? 1);
  const value = isNumber(next) ? round(next, decimals) : ([fallback, isUp ? min : max].find(isNumber) ?? 0);
  return clampNumber(String(value), { min, max });
}
