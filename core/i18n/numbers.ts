import i18next from "i18next";

/** A number as the reader's language writes it: "1,234.5" or "1 234,5". `digits` says how many stand behind the sign. */
export function writeNumber(value: number, digits?: number): string {
  // the browser's first formatted number delays a page that begins
  if (digits === undefined && Number.isInteger(value) && Math.abs(value) < 1000) return String(value);
  return value.toLocaleString(i18next.language, { minimumFractionDigits: digits, maximumFractionDigits: digits });
}

/** The decimal separator of the reader's language. */
export const decimalSign = (): string => writeNumber(0.5)[1]!;

/** The same for numbers that stand in a text: "12.5%" or "12,5%". */
export const writeDecimals = (text: string) => text.replace(/(?<=\d)\.(?=\d)/g, decimalSign());
