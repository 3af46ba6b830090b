/*
 * Checks toggleCell in both modes by comparing keys of selected cells. Each case lists keys, which
 * `answer` expands to six cells, and the result is reduced to keys again. The length check ensures
 * that a press outside the grid adds no cell.
 */
import { expect, test } from "vitest";
import { cellKey, toggleCell, type GridAnswerCell } from "./cells.ts";

/** Creates two rows of three cells; "r1-c2" selects one. */
const answer = (...selectedKeys: string[]): GridAnswerCell[] =>
  ["r1", "r2"].flatMap((rowId) =>
    ["c1", "c2", "c3"].map((columnId) => ({ rowId, columnId, selected: selectedKeys.includes(`${rowId}-${columnId}`) })),
  );

// `as const` keeps the modes as literal types, which toggleCell requires.
test.each([
  { mode: "radio", before: ["r1-c1", "r2-c3"], pressed: "r1-c2", after: ["r1-c2", "r2-c3"] },
  { mode: "radio", before: ["r1-c2"], pressed: "r1-c2", after: ["r1-c2"] },
  { mode: "checkbox", before: ["r1-c1"], pressed: "r1-c2", after: ["r1-c1", "r1-c2"] },
  { mode: "checkbox", before: ["r1-c1", "r1-c2"], pressed: "r1-c1", after: ["r1-c2"] },
  // The third row does not exist.
  { mode: "checkbox", before: ["r1-c1"], pressed: "r3-c1", after: ["r1-c1"] },
] as const)("$mode: a press on $pressed changes $before to $after", ({ mode, before, pressed, after }) => {
  // The ids contain no hyphen, so "r1-c2" splits into exactly "r1" and "c2".
  const [rowId = "", columnId = ""] = pressed.split("-");
  const next = toggleCell(answer(...before), mode, { rowId, columnId });
  expect(next.filter(({ selected }) => selected).map(cellKey)).toEqual(after);
  expect(next).toHaveLength(6);
});
