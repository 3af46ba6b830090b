/*
 * Checks the three-way merge of a base with my version and that of a colleague. The table covers
 * merges that settle themselves and must leave `clashes` empty. The tests after it cover texts
 * that both sides rewrote, where `mergeValues` keeps mine and reports the other, and `pathOf`
 * turns the reported keys into a position in the current list. `newRows` is checked for rows that
 * only look new.
 */
import { expect, it } from "vitest";
import { mergeValues, newRows, pathOf, type Clash } from "./joining.ts";

const row = (type: string, note: string | null = null) => ({ type, note });
const step = (id: string, more: object = {}) => ({ id, ordering: 0, note: "", offices: ["a"], rule: { days: 1, text: "" }, ...more });
const asked = (name: string, more: object = {}) => ({ name, visible: true, required: false, ...more });
const column = (label: string) => ({ type: "column", label });
/**
 * The language is the key of the row, so two ranges meet in one row. The range has the shape of an
 * id, which is not reported as a clash.
 */
const dutch = (range: string) => ({ languageId: "nl", rangeId: `${range.repeat(8)}-0000-4000-8000-000000000000` });
/**
 * `fieldId` takes priority over `id` as the key, so a row that has received an id still matches.
 * The `selected` flags make the options one answer, which is taken whole from one side.
 */
const size = (selected: string, more: object = {}) => ({
  fieldId: "size",
  options: ["S", "M"].map((label) => ({ label, selected: label === selected })),
  ...more,
});

it.each<[string, base: unknown, mine: unknown, theirs: unknown, joined: unknown]>([
  ["what either added and neither took away", [row("a"), row("b")], [row("a", ""), row("b"), row("c")], [row("b"), row("d")], "bcd"],
  [
    "their order, in which mine stands where I put it",
    [row("a"), row("b")],
    [row("a"), row("c"), row("b")],
    [row("b"), row("d"), row("a")],
    "bdac",
  ],
  ["my order where I have moved something", [row("a"), row("b")], [row("b"), row("a")], [row("a"), row("c"), row("b")], "bac"],
  ["what was empty before", [], [row("a")], [row("b")], "ab"],
  ["what was nothing before", null, [row("a")], [row("b")], "ab"],
  [
    "a row that is there already, with the ids that it has got",
    [{ id: "1", name: "a" }],
    [
      { id: "1", name: "b" },
      { name: "c", options: [{ label: "S" }] },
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
    "each member of a row as the one left it who changed it, rows and ids within it too",
    [step("1")],
    [step("1", { offices: ["a", "b"], rule: { days: 2, text: "" } })],
    [step("1", { offices: ["c"], rule: { days: 1, text: "theirs" }, note: "theirs" })],
    [step("1", { offices: ["b", "c"], rule: { days: 2, text: "theirs" }, note: "theirs" })],
  ],
  ["my choice where both have chosen", [], [dutch("1")], [dutch("2")], [dutch("1")]],
  ["their choice where I have not", [dutch("1")], [dutch("1")], [dutch("2")], [dutch("2")]],
  [
    "a 0 that I have emptied",
    [asked("files", { limit: 0 })],
    [asked("files", { limit: "" })],
    [asked("files", { limit: 0 })],
    [asked("files", { limit: "" })],
  ],
  [
    "one row without an id that both have changed",
    [asked("email"), asked("phone")],
    [asked("email", { required: true }), asked("phone")],
    [asked("email", { visible: false }), asked("phone")],
    [asked("email", { required: true, visible: false }), asked("phone")],
  ],
  [
    "options of a kind, told apart by their words",
    [column("Yes"), column("No")],
    [column("Yes"), column("No"), column("Often")],
    [column("Yes"), column("No"), column("Never")],
    [column("Yes"), column("No"), column("Often"), column("Never")],
  ],
  ["one answer, and no mixture of two", [size("")], [size("S")], [size("M", { id: "new" })], [size("S", { id: "new" })]],
])("two people's changes give %s", (_, base, mine, theirs, joined) => {
  const clashes: Clash[] = [];
  const expected = typeof joined === "string" ? [...joined].map((type) => row(type)) : joined;
  expect(mergeValues(base, mine, theirs, clashes)).toEqual(expected);
  expect(clashes).toEqual([]);
});

it("a text in a row that both have written is told, and found wherever the row stands", () => {
  const clashes: Clash[] = [];
  // Step 2 is in neither the base nor the other version, so it is my new row and stays in front of
  // step 1.
  const joined = mergeValues([step("1")], [step("2"), step("1", { note: "mine" })], [step("1", { note: "theirs" })], clashes, ["steps"]);
  expect(joined).toEqual([step("2"), step("1", { note: "mine" })]);
  expect(clashes).toEqual([{ at: ["steps", "1", "note"], theirs: "theirs" }]);
  // The "1" in the clash is the id of the step, while the 1 in the path is its index behind step
  // 2.
  expect(pathOf({ steps: joined }, clashes[0]!.at)).toBe("steps.1.note");
  expect(pathOf({ steps: [step("2")] }, clashes[0]!.at)).toBeUndefined();
});

it("an option that both have put in other words is one, and somebody has to choose", () => {
  const clashes: Clash[] = [];
  const [base, mine, theirs] = ["Maybe", "Perhaps", "Possibly"].map((text) => [{ text: "Yes" }, { text }]);
  // "Maybe" is gone from both lists and has no id, so only its place, 1, shows that "Perhaps" and
  // "Possibly" are the same option.
  expect(mergeValues(base, mine, theirs, clashes, ["options"])).toEqual(mine);
  // The key is my wording, since that is what the merged list contains.
  expect(clashes).toEqual([{ at: ["options", "Perhaps", "text"], theirs: "Possibly" }]);
  expect(pathOf({ options: mine }, clashes[0]!.at)).toBe("options.1.text");
  expect(newRows(base, mine, theirs)).toEqual([]);
});

it("what a colleague has added is new, and not my own row whose saving was never answered", () => {
  const stored = { id: "1", name: "a" };
  const [own, theirs] = [{ name: "b" }, { id: "3", name: "c" }];
  // My row has the key "b" and its stored copy the key "2". They match only because a row without
  // an id is compared without regard to the id that the other has received.
  expect(newRows([stored], [stored, own], [stored, { id: "2", ...own }, theirs])).toEqual([theirs]);
});
