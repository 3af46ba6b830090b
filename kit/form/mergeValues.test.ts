/*
 * Checks how two edited copies of a base value are combined, using plain values and no form. Small
 * builders make rows that differ in which property identifies them, because that key decides
 * whether two edits meet in one row or give two. A table covers merges that end without a
 * conflict. The later tests cover conflicts, the lookup of their current position, and new rows
 * whose response was lost.
 */
import { expect, it } from "vitest";
import { DateTime } from "#core/dates/luxon.ts";
import { mergeValues, newRows, pathOf, type MergeConflict } from "./mergeValues.ts";

const row = (type: string, note: string | null = null) => ({ type, note });
const step = (id: string, more: object = {}) => ({ id, ordering: 0, note: "", offices: ["a"], rule: { days: 1, text: "" }, ...more });
const field = (name: string, more: object = {}) => ({ name, visible: true, required: false, ...more });
/**
 * The key joins type and label, as in "column Yes". By type alone, the added "Often" and "Never"
 * would both be numbered "column 3" and be merged into one row.
 */
const column = (label: string) => ({ type: "column", label });
/** Creates the row of a selected language level. `range` is a digit, which is repeated in the level's id. */
const dutch = (range: string) => ({ languageId: "nl", rangeId: `${range.repeat(8)}-0000-4000-8000-000000000000` });
/**
 * The `selected` flags make `options` a single answer, so a list that both sides changed is taken
 * whole from mine. Merging it by label would leave both S and M selected.
 */
const size = (selected: string, more: object = {}) => ({
  fieldId: "size",
  options: ["S", "M"].map((label) => ({ label, selected: label === selected })),
  ...more,
});

// Merged rows that have only a type are written as text: "bcd" stands for three rows.
it.each<[string, base: unknown, mine: unknown, theirs: unknown, merged: unknown]>([
  // My "a" only has an empty note instead of none, which is no change, so their deletion applies.
  ["the rows that either added and neither removed", [row("a"), row("b")], [row("a", ""), row("b"), row("c")], [row("b"), row("d")], "bcd"],
  [
    "their order, with my new row where I added it",
    [row("a"), row("b")],
    [row("a"), row("c"), row("b")],
    [row("b"), row("d"), row("a")],
    "bdac",
  ],
  ["my order if I moved a row", [row("a"), row("b")], [row("b"), row("a")], [row("a"), row("c"), row("b")], "bac"],
  ["both new rows of an empty list", [], [row("a")], [row("b")], "ab"],
  ["both new rows of a missing list", null, [row("a")], [row("b")], "ab"],
  [
    "a new row once if it is already stored, with its ids",
    [{ id: "1", name: "a" }],
    [
      { id: "1", name: "b" },
      { name: "c", options: [{ label: "S " }] },
      { name: "c", options: [{ label: "M" }] },
    ],
    [
      { id: "1", name: "a" },
      { id: "2", name: "c", options: [{ id: "3", label: "S" }] },
    ],
    [
      { id: "1", name: "b" },
      { id: "2", name: "c", options: [{ id: "3", label: "S" }] },
      { name: "c", options: [{ label: "M" }] },
    ],
  ],
  ["a row that they deleted and I changed", [step("1")], [step("1", { note: "mine" })], [], [step("1", { note: "mine" })]],
  [
    "each property of a row from the side that changed it, also in nested lists",
    [step("1")],
    [step("1", { offices: ["a", "b"], rule: { days: 2, text: "" } })],
    [step("1", { offices: ["c"], rule: { days: 1, text: "theirs" }, note: "theirs" })],
    [step("1", { offices: ["b", "c"], rule: { days: 2, text: "theirs" }, note: "theirs" })],
  ],
  ["my selection if both made one", [], [dutch("1")], [dutch("2")], [dutch("1")]],
  ["their selection if I kept mine", [dutch("1")], [dutch("1")], [dutch("2")], [dutch("2")]],
  [
    "the empty value that replaced a 0",
    [field("files", { limit: 0 })],
    [field("files", { limit: "" })],
    [field("files", { limit: 0 })],
    [field("files", { limit: "" })],
  ],
  [
    "one row without an id that both have changed",
    [field("email"), field("phone")],
    [field("email", { required: true }), field("phone")],
    [field("email", { visible: false }), field("phone")],
    [field("email", { required: true, visible: false }), field("phone")],
  ],
  [
    "options of the same type, identified by their labels",
    [column("Yes"), column("No")],
    [column("Yes"), column("No"), column("Often")],
    [column("Yes"), column("No"), column("Never")],
    [column("Yes"), column("No"), column("Often"), column("Never")],
  ],
  ["one of two answers, not a mixture", [size("")], [size("S")], [size("M", { id: "new" })], [size("S", { id: "new" })]],
])("merging two people's changes gives %s", (_, base, mine, theirs, merged) => {
  const conflicts: MergeConflict[] = [];
  const expected = typeof merged === "string" ? [...merged].map((type) => row(type)) : merged;
  expect(mergeValues(base, mine, theirs, conflicts)).toEqual(expected);
  // In some cases both sides changed the same value, but only text counts as a conflict. A
  // `rangeId` such as "11111111-0000-…" has the form of an id, so mine wins without one.
  expect(conflicts).toEqual([]);
});

it("a text that both changed is a conflict, and keeps my version", () => {
  const conflicts: MergeConflict[] = [];
  const mine = [step("2"), step("1", { note: "mine" })];
  // Their list has step "1" at position 0. My new step "2" is missing there and comes before it,
  // so it is sorted at -0.5 and stays first.
  expect(mergeValues([step("1")], mine, [step("1", { note: "theirs" })], conflicts, ["steps"])).toEqual(mine);
  expect(conflicts).toEqual([{ keyPath: ["steps", "1", "note"], theirs: "theirs" }]);
});

it("the path of a conflict contains the current position of its row", () => {
  const keyPath = ["steps", "1", "note"];
  expect(pathOf({ steps: [step("2"), step("1")] }, keyPath)).toBe("steps.1.note");
  // The "1" in the key path is the id of the step and not an index, so the same path now leads to
  // position 0.
  expect(pathOf({ steps: [step("1"), step("2")] }, keyPath)).toBe("steps.0.note");
  expect(pathOf({ steps: [step("2")] }, keyPath)).toBeUndefined();
});

it("an option that both renamed stays one option with a conflict", () => {
  const conflicts: MergeConflict[] = [];
  const [base, mine, theirs] = ["Maybe", "Perhaps", "Possibly"].map((text) => [{ text: "Yes" }, { text }]);
  expect(mergeValues(base, mine, theirs, conflicts, ["options"])).toEqual(mine);
  // Neither side still has "Maybe", so the options at index 1 are paired by position. The path
  // contains my new text, because that is the key under which the merged list can be searched.
  expect(conflicts).toEqual([{ keyPath: ["options", "Perhaps", "text"], theirs: "Possibly" }]);
  expect(pathOf({ options: mine }, conflicts[0]!.keyPath)).toBe("options.1.text");
  expect(newRows(base, mine, theirs)).toEqual([]);
});

/**
 * Midnight in Kyiv is still 30 April in UTC, so the comparison has to use the date as written,
 * "2024-05-01T00:00…", without converting it.
 */
const selectedDay = DateTime.fromISO("2024-05-01", { zone: "Europe/Kyiv" });

it.each([
  ["without a day", undefined, undefined],
  ["with a selected day", selectedDay, "2024-05-01"],
  ["with a day from a draft", selectedDay.toJSON(), "2024-05-01"],
])("rows of a colleague are new, but not my own stored row %s whose response was lost", (_, ownDay, storedDay) => {
  const stored = { id: "1", name: "a" };
  // Both rows are named "b", and ids that my row lacks are ignored, so only the day tells the
  // colleague's row from mine.
  const [own, theirs] = [
    { name: "b", day: ownDay },
    { id: "3", name: "b", day: "2024-05-02" },
  ];
  const ownStored = { id: "2", name: "b", day: storedDay };
  expect(newRows([stored], [stored, own], [stored, ownStored, theirs])).toEqual([theirs]);
  // My row has no id, and its key "b" matches none of their keys. The comparison that ignores new
  // ids then finds row "2", which takes its place.
  expect(mergeValues<unknown>([stored], [stored, own], [stored, ownStored, theirs])).toEqual([stored, ownStored, theirs]);
});
