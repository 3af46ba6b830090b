/*
 * Checks when `htmlToText` appends a link's target to its text.
 */
import { expect, it } from "vitest";
import { htmlToText } from "./htmlToText.ts";

// Both phone numbers reduce to "+380501234567", so nothing is appended; "#top" has none of the
// accepted schemes.
it.each([
  ['<a href="https://vorkan-hr.test/a(1)">https://vorkan-hr.test/a(1)</a>', "https://vorkan-hr.test/a(1)"],
  ['<a href="https://vorkan-hr.test">Our page</a>', "Our page (https://vorkan-hr.test)"],
  ['<a href="mailto:hr-team@mail.test">hr-team@mail.test</a>', "hr-team@mail.test"],
  ['<a href="tel:+380-50-1234567">+380 (50) 123-45-67</a>', "+380 (50) 123-45-67"],
  ['<a href="#top">Up</a>', "Up"],
])("adds the target of a link only if its text does not contain it: %s", (html, text) => {
  expect(htmlToText(html)).toBe(text);
});
