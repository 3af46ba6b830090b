/*
 * Checks two searches: `matchesSearch` looks for every word in a set of values, and
 * `nameMatchesSearch` filters by a single name. They treat empty text in opposite ways: the first
 * finds nothing, the second shows everything.
 */
import { expect, test } from "vitest";
import { nameMatchesSearch, matchesSearch } from "./search.ts";

test.each([
  ["", ["anything"], false],
  ["doe", ["John.Doe"], true],
  // Punctuation separates the words of a value, but not those of a search.
  ["john.doe", ["John.Doe"], false],
  [" DOE  jo ", ["John", "Doe"], true],
  ["doe ann", ["John", "Doe"], false],
  ["github", ["GitHub"], true],
  ["їжак", ["Їжак-2"], true],
  ["ім'я", ["Ім’я компанії"], true],
  ["a", [], false],
])("%o is found in %o: %s", (search, values, found) => expect(matchesSearch(search, values)).toBe(found));

// The key contains "settings" but its text does not, so a match would mean that raw keys are
// searched.
test("values are searched by the texts that `map` returns for them", () => {
  const texts: Record<string, string> = { "settings:zone": "Time zone" };
  expect(matchesSearch("time", ["settings:zone"], (key) => texts[key]!)).toBe(true);
  expect(matchesSearch("settings", ["settings:zone"], (key) => texts[key]!)).toBe(false);
});

// "v. 2" is found only by comparing the whole text, since splitting the name into words removes
// its dot.
test.each([
  ["", "Anything", true],
  ["зв'яз", "Відділ зв’язку", true],
  ["зв’яз відділ", "Відділ зв'язку", true],
  ["lodz", "Łódź", true],
  ["Élan", "Elan", true],
  ["елка", "Ёлка", true],
  ["иод", "Йод", false],
  ["v. 2", "Survey v. 2", true],
  ["survey 3", "Survey v. 2", false],
])("a list searched for %o shows %o: %s", (search, name, isShown) => expect(nameMatchesSearch(name, search)).toBe(isShown));
