import { firstUpper } from "#core/lib/text.ts";

export type Currency = { code: string; name: string };

/** Every currency that the browser knows, named in a language ("en-GB"). */
export function listCurrencies(language: string): Currency[] {
  const names = new Intl.DisplayNames(language, { type: "currency" });
  return Intl.supportedValuesOf("currency").map((code) => ({ code, name: firstUpper(names.of(code) ?? code) }));
}

export const isCurrency = (code: string) => Intl.supportedValuesOf("currency").includes(code);

/**
 * The sign of a currency as people at its home write it: "₴", "zł", "$". Nothing for a code that is no currency.
 * A code begins with that of its country, whose language knows the sign.
 */
export function currencySymbol(code: string): string {
  if (!isCurrency(code)) return "";
  const home = new Intl.Locale(`und-${code.slice(0, 2)}`).maximize();
  const format = new Intl.NumberFormat(home, { style: "currency", currency: code, currencyDisplay: "narrowSymbol" });
  return format.formatToParts(0).find(({ type }) => type === "currency")?.value ?? "";
}
