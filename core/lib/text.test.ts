import { expect, test } from "vitest";
import { randomString } from "#common/randomString.ts";
import { ensureUrlScheme, fillTemplate, isJson, parseJsonOr } from "./text.ts";

test("random strings use every sign evenly", () => {
  const text = randomString(70_000);
  const counts = Object.values(Object.groupBy(text, (sign) => sign)).map((signs) => signs!.length);
  expect(text).toMatch(/^[\w$.!?@#-]{70000}$/);
  expect(counts).toHaveLength(70);
  expect(Math.min(...counts)).toBeGreaterThan(800); // 1000 on average, with a deviation of 31
  expect(Math.max(...counts)).toBeLessThan(1200);
  expect(randomString(0)).toBe("");
});

test.each([
  ["every match", "{{Name}}, {{FullName}}! {{Name}}?", { "{{Name}}": "Ann", "{{FullName}}": "Ann Lee" }, "Ann, Ann Lee! Ann?"],
  ["signs that mean something to a replacement", "Hi {{Name}}", { "{{Name}}": "$& $1 $$" }, "Hi $& $1 $$"],
  ["a placeholder for a name", "Hi {{Name}}", { "{{Name}}": "{{FullName}}", "{{FullName}}": "Ann Lee" }, "Hi {{FullName}}"],
  ["a missing value", "Hi {{Name}}!", { "{{Name}}": undefined }, "Hi !"],
  ["nothing", undefined, undefined, ""],
])("a template is filled with %s", (_, text, replacements, filled) => expect(fillTemplate(text, replacements)).toBe(filled));

test.each([
  ["", undefined],
  [null, undefined],
  ["http://a.test", "http://a.test"],
  ["https://a.test", "https://a.test"],
  ["a.test/http://", "https://a.test/http://"],
  ["HTTP://a.test", "https://HTTP://a.test"],
])("the address %o becomes %o", (url, whole) => expect(ensureUrlScheme(url)).toBe(whole));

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
