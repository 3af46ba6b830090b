import { firstUpper } from "#core/lib/text.ts";

export type Currency = { code: string; name: string };

/** Returns all currencies of the browser, with names in a language. */
export function listCurrencies(language: string): Currency[] {
  const names = new Intl.DisplayNames(language, { type: "currency" });
  return Intl.supportedValuesOf("currency").map((code) => ({ code, name: firstUpper(names.of(code) ?? code) }));
}

export const isCurrency = (code: string) => Intl.supportedValuesOf("currency").includes(code);

/**
 * Returns the local symbol of a currency: "₴", "zł", "$"; empty for invalid codes. The first two letters of the code are the country,
 * whose locale has the symbol.
 */
export function currencySymbol(code: string): string {
  if (!isCurrency(code)) return "";
  const locale = new Intl.Locale(`und-${code.slice(0, 2)}`).maximize();
  const format = new Intl.NumberFormat(locale, { style: "currency", currency: code, currencyDisplay: "narrowSymbol" });
  return format.formatToParts(0).find(({ type }) => type === "currency")?.value ?? "";
}
