import i18next from "i18next";

/** Formats a number in the current language: "1,234.5" or "1 234,5". `digits` is the number of decimals. */
export function formatNumber(value: number, digits?: number): string {
  // Avoids the browser's formatter, whose first use is slow.
  if (digits === undefined && Number.isInteger(value) && Math.abs(value) < 1000) return String(value);
  return value.toLocaleString(i18next.language, { minimumFractionDigits: digits, maximumFractionDigits: digits });
}

/** Returns the decimal separator of the current language. */
export const decimalSeparator = (): string => formatNumber(0.5)[1]!;

/** Replaces decimal points in a text: "12.5%" becomes "12,5%". */
export const localizeDecimals = (text: string) => text.replace(/(?<=\d)\.(?=\d)/g, decimalSeparator());
