/*
 * Checks the distribution of random strings, the completion of URLs and the handling of invalid
 * JSON.
 */
import { expect, test } from "vitest";
import { randomString } from "#common/randomString.ts";
import { ensureUrlScheme, isJson, parseJsonOr } from "./text.ts";

test("random strings use all characters evenly", () => {
  const text = randomString(70_000);
  // Groups equal characters and counts each group: 70,000 characters over 70 possible ones give
  // about 1000 each. The limits of 800 and 1200 are over six standard deviations away, so chance
  // hardly ever fails the test.
  const counts = Object.values(Object.groupBy(text, (sign) => sign)).map((signs) => signs!.length);
  expect(text).toMatch(/^[\w$.!?@#-]{70000}$/);
  expect(counts).toHaveLength(70);
  expect(Math.min(...counts)).toBeGreaterThan(800); // Mean 1000, standard deviation 31.
  expect(Math.max(...counts)).toBeLessThan(1200);
  expect(randomString(0)).toBe("");
});

test.each([
  ["", undefined],
  [null, undefined],
  ["http://a.test", "http://a.test"],
  ["https://a.test", "https://a.test"],
  ["a.test/http://", "https://a.test/http://"],
  ["Https://A.test", "https://A.test"],
])("the URL %o becomes %o", (url, result) => expect(ensureUrlScheme(url)).toBe(result));

// "null" is valid JSON, so its value null is returned and not the fallback.
test.each([
  ['{"a":[1]}', true, { a: [1] }],
  ["null", true, null],
  ["5", true, 5],
  ["{a:1}", false, "fallback"],
  ["", false, "fallback"],
  [undefined, false, "fallback"],
])("%o is JSON: %s", (text, json, value) => {
  expect(isJson(text)).toBe(json);
  expect(parseJsonOr<unknown>(text, "fallback")).toEqual(value);
});
