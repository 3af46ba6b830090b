/*
 * Checks that edits of one panel in two windows can be merged, although storing a widget may
 * change its id. Widgets are written as short texts, converted with `toFormWidgets`, merged with
 * `mergeValues` and turned back into texts for comparison. The tests cover moves, additions,
 * deletions and the ids that are saved.
 */
import { expect, it } from "vitest";
import { mergeValues } from "#kit/form/mergeValues.ts";
import type { Widget } from "../store.ts";
import { toFormWidgets, toStored } from "./formWidgets.ts";

/**
 * Creates a widget from "a1 Sales 2 0": id, name, column, row and optionally colour. "a2" is the widget "a1" after it was stored with a new
 * id.
 */
function widget(text: string) {
  // Column and row stay strings, as in stored widgets. Without a fifth word, `color` is undefined.
  const [id, name, column, row, color] = text.split(" ");
  return { id, type: "usersCount", name, size: "1:1", coordinates: [column, row], payload: { color } } as Widget;
}
/**
 * Leaves out the id, which may differ between windows. `trim` removes the space that `join` leaves
 * for a missing colour.
 */
const toText = ({ name, coordinates, payload: { color } }: ReturnType<typeof toStored>) => [name, ...coordinates, color].join(" ").trim();

/**
 * Two widgets share type and name, so matching them must use up each form widget once: "b2" takes
 * "b1", which leaves "c1" for "c2".
 */
const stored = ["a1 Sales 0 0", "b1 Design 1 0", "c1 Design 2 0"];

// Each case lists my widgets, the other window's stored widgets and the expected first widget
// after merging.
it.each([
  [
    "moved a widget that the other has coloured",
    ["a1 Sales 5 0", ...stored.slice(1)],
    ["a1 Sales 0 0 red", ...stored.slice(1)],
    "Sales 5 0 red",
  ],
  [
    "moved a widget that the other has moved",
    ["a1 Sales 5 0", ...stored.slice(1)],
    ["a2 Sales 3 1", "b2 Design 1 0", "c2 Design 2 0"],
    "Sales 5 0",
  ],
  [
    "added a widget and the other has, too",
    [...stored, "n Mine 0 1"],
    ["a2 Sales 0 0", "b2 Design 1 0", "c2 Design 2 0", "d2 Theirs 0 1"],
    "Sales 0 0",
  ],
  [
    "added a widget that is already stored, as after a lost response",
    [...stored, "n Mine 0 1"],
    ["a2 Sales 0 0", "b2 Design 1 0", "c2 Design 2 0", "n2 Mine 0 1"],
    "Sales 0 0",
  ],
])("a panel merges the changes of both windows when one has %s", (_, mine, theirs, firstWidget) => {
  const [base, current] = [stored, mine].map((texts) => toFormWidgets(texts.map(widget)));
  // Here "a2" gets the id "a1" back, so the merge sees a changed widget rather than one deleted
  // and one added.
  const newest = toFormWidgets(theirs.map(widget), [...current!, ...base!]);
  const saved = mergeValues(base, current!, newest).map(toStored).map(toText);
  const names = [...new Set([...mine, ...theirs].map((text) => text.split(" ")[1]))];
  expect(saved[0]).toBe(firstWidget);
  // two of the widgets have the name "Design"
  expect(saved.map((text) => text.split(" ")[0]).toSorted()).toEqual([...names, "Design"].toSorted());
});

it("a widget deleted in either window is deleted", () => {
  const base = toFormWidgets(stored.map(widget));
  const mine = base.slice(1);
  // `mine` no longer has "a1", so "a2" can be matched only through `base`. Otherwise it would look
  // like a new widget and come back.
  const theirs = toFormWidgets(["a2 Sales 0 0", "b2 Design 1 0"].map(widget), [...mine, ...base]);
  expect(mergeValues(base, mine, theirs).map(toStored).map(toText)).toEqual(["Design 1 0"]);
});

it("widgets are saved with their stored ids, so that other windows can match them", () => {
  const theirs = toFormWidgets([...stored, "d1 Theirs 0 1"].map(widget), toFormWidgets(stored.map(widget)));
  expect(theirs.map((one) => toStored(one).id)).toEqual(["a1", "b1", "c1", "d1"]);
});
