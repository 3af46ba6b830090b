import { roundHalfUp } from "#core/lib/numbers.ts";
import type { NumberStep } from "#core/constants/forms.ts";

export type NumberBounds = { min?: number; max?: number };

const isNumber = (value: unknown): value is number => typeof value === "number" && !Number.isNaN(value);

/** Shifts the decimal point as text, which avoids rounding errors. */
function shift(value: number, places: number) {
  const [digits, exponent = "0"] = String(value).split("e");
  return Number(`${digits}e${Number(exponent) + places}`);
}

const round = (value: number, decimals: number) => shift(roundHalfUp(shift(value, decimals)), -decimals);

/** Limits a number to its bounds. Incomplete input is returned unchanged. */
export function clampNumber(text: string, { min, max }: NumberBounds): string {
  if (text === "-0") return "0";
  const value = Number.parseFloat(text);
  if (isNumber(min) && value < min) return String(min);
  if (isNumber(max) && value > max) return String(max);
  return text;
}

/** Limits a number while typing. Numbers below the minimum are allowed if further digits can make them valid. */
export function clampTyped(text: string, { min, max }: NumberBounds): string {
  const value = Number.parseFloat(text);
  // "0" can become "0.5", and "1" can become "12".
  const canContinue = (min ?? 0) < 1 ? value >= 0 : value > 0 && value * 10 <= (max ?? Infinity);
  const isIncomplete = isNumber(min) && value < min && canContinue;
  return clampNumber(text, isIncomplete ? { max } : { min, max });
}

/** Returns the value after a click on plus or minus. Empty fields start at the fallback or the nearest bound. */
export function stepNumber(
  text: string,
  direction: NumberStep,
  { step, fallback, min, max }: NumberBounds & { step?: number; fallback?: number },
): string {
  const isUp = direction === "plus";
  // At least as many decimals as the step has, such as three for 0.01.
  const decimals = step === undefined ? 1 : Math.max(String(step).length - 1, 1);
  const next = Number.parseFloat(text) + (isUp ? 1 : -1) * (step ?? 1);
  const nearestBound = isUp ? min : max;
  const startValue = [fallback, nearestBound].find(isNumber) ?? 0;
  return clampNumber(String(isNumber(next) ? round(next, decimals) : startValue), { min, max });
}
