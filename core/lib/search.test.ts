import { expect, test } from "vitest";
import { matchesSearch } from "./search.ts";

test.each([
  ["", ["anything"], false],
  ["doe", ["John.Doe"], true],
  ["john.doe", ["John.Doe"], false],
  [" DOE  jo ", ["John", "Doe"], true],
  ["doe ann", ["John", "Doe"], false],
  ["github", ["GitHub"], true],
  ["їжак", ["Їжак-2"], true],
  ["ім'я", ["Ім’я компанії"], true],
  ["a", [], false],
])("%o is found in %o: %s", (search, values, found) => expect(matchesSearch(search, values)).toBe(found));

test("values are searched as the map shows them", () => {
  const texts: Record<string, string> = { "settings:zone": "Time zone" };
  expect(matchesSearch("time", ["settings:zone"], (key) => texts[key]!)).toBe(true);
  expect(matchesSearch("settings", ["settings:zone"], (key) => texts[key]!)).toBe(false);
});
