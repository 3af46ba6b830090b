/*
 * Checks the pure functions behind the dialog: search, sorting, exclusion, the limit, "select all"
 * and merging the caller's changes. They need no rendering, as they take plain values and return
 * new ones. Most cases share one list of mixed Latin and Cyrillic names.
 */
import { expect, test } from "vitest";
import { addCallerIds, isAllSelected, limitOf, searchByName, sortByName, withoutExcluded } from "./selection.ts";

/**
 * The name doubles as the id, so the tests can exclude and select records by name.
 */
const list = ["Jonas", "Їжак", "John.Doe", "Ігор", "Комп’ютер", "gmt+3 C#"].map((name) => ({ id: name, name }));
const names = (items: { name: string }[]) => items.map(({ name }) => name);

// Case, outer spaces, word order and the kind of apostrophe do not matter, while "+" and "#" are
// matched literally. A blank text finds everything.
test.each([
  ["jo", ["Jonas", "John.Doe"]],
  ["  JO ", ["Jonas", "John.Doe"]],
  ["doe john", ["John.Doe"]],
  ["комп'ют", ["Комп’ютер"]],
  ["gmt+3", ["gmt+3 C#"]],
  ["c#", ["gmt+3 C#"]],
  [" ", names(list)],
  ["nobody", []],
])("searching for %o finds %o", (text, found) => expect(names(searchByName(list, text))).toEqual(found));

test("names are sorted by the rules of their language", () => {
  // Plain comparison of character codes would put "Ігор" and "Їжак" before "Гора", and "Ґанок"
  // last.
  const words = ["Ґанок", "Їжак", "Яблуко", "Ігор", "Гора"].map((name) => ({ name }));
  expect(names(sortByName(words, "uk-UA", "asc"))).toEqual(["Гора", "Ґанок", "Ігор", "Їжак", "Яблуко"]);
  expect(names(sortByName(words, "uk-UA", "desc"))).toEqual(["Яблуко", "Їжак", "Ігор", "Ґанок", "Гора"]);
});

test("an excluded record stays while it is selected, so that it can be deselected", () => {
  const exclude = ["Jonas", "Ігор"];
  expect(names(withoutExcluded({ list, exclude, selectedId: "Ігор" }))).toEqual(["Їжак", "John.Doe", "Ігор", "Комп’ютер", "gmt+3 C#"]);
  // With both excluded records selected, nothing is left to hide and the whole list returns.
  expect(names(withoutExcluded({ list, exclude, selectedIds: ["Jonas", "Ігор"] }))).toEqual(names(list));
});

// A maximum of 0 must stay 0 and not count as unlimited. In the last case, 2 further ids and the 1
// selected before make 3.
test.each([
  [{}, undefined],
  [{ max: 2 }, 2],
  [{ max: 0 }, 0],
  // `max` does not include the selected id
  [{ max: 2, maxWithSelected: true }, 3],
])("with %o and one id already selected, the limit is %s", (limits, limit) =>
  expect(limitOf({ list, selectedIds: ["Jonas"], ...limits })).toBe(limit),
);

// At the limit, 2 of 5 rows count as all, because no more can be added.
test.each([
  { selected: 3, shown: 3, limit: undefined, all: true },
  { selected: 2, shown: 3, limit: undefined, all: false },
  { selected: 2, shown: 5, limit: 2, all: true },
  { selected: 1, shown: 5, limit: 2, all: false },
])("with $selected of $shown rows selected and a limit of $limit, all are selected: $all", ({ selected, shown, limit, all }) =>
  expect(isAllSelected(names(list).slice(0, selected), shown, limit)).toBe(all),
);

test("an update adds the caller's new ids, but not deselected ones", () => {
  // The caller has selected "a" and "b". Then the user has deselected "a" and selected "c".
  const before = ["a", "b"];
  const selected = ["b", "c"];
  // "a" is in `before`, so its absence from the selection is the user's choice. "d" is in neither
  // array, so it is new and goes to the end.
  expect(addCallerIds(selected, before, ["a", "b"])).toEqual(["b", "c"]);
  expect(addCallerIds(selected, before, ["a", "b", "d"])).toEqual(["b", "c", "d"]);
});
