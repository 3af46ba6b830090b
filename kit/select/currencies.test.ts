/*
 * Checks the symbols and names of currencies. The expected texts come from the runtime's `Intl`
 * data, so it must include English and Ukrainian.
 */
import { expect, test } from "vitest";
import { currencySymbol, listCurrencies } from "./currencies.ts";

// The last two codes are not supported currencies, so their symbol is empty.
test.each([
  ["UAH", "₴"],
  ["USD", "$"],
  ["EUR", "€"],
  ["PLN", "zł"],
  ["GBP", "£"],
  ["XYZ", ""],
  ["", ""],
])("the symbol of %o is %o", (code, sign) => expect(currencySymbol(code)).toBe(sign));

test("the names of currencies are in the user's language, and start with a capital letter", () => {
  expect(listCurrencies("en-GB")).toContainEqual({ code: "UAH", name: "Ukrainian Hryvnia" });
  expect(listCurrencies("uk-UA")).toContainEqual({ code: "UAH", name: "Українська гривня" });
});
