/*
 * Checks how widgets are laid out on a panel, both at rest and while one is dragged. Each case
 * compares the layout, drawn as one string per row, with the expected drawing, so a failure shows
 * at a glance which widget is misplaced.
 */
import { expect, it } from "vitest";
import { arrangeWidgets, arrangeAround, requestedPlacement } from "./cells.ts";

const widget = (id: string, size: string, column: number, row: number) => ({ id, size, coordinates: [String(column), String(row)] });

/** Returns the rows of a panel as text, with the id of the widget in each cell: "." if it is free, "!" if widgets overlap. */
function renderCells(placed: ReturnType<typeof arrangeWidgets<ReturnType<typeof widget>>>, columns = 6) {
  const rows: string[][] = [];
  for (const { widget: placedWidget, column, row, width, height } of placed)
    for (let y = row; y < row + height; y++)
      for (let x = column; x < column + width; x++) {
        rows[y] ??= Array(columns).fill(".");
        // A cell that is already taken becomes "!", so an overlap fails the comparison instead of
        // being hidden by the later widget.
        rows[y]![x] = rows[y]![x] === "." ? placedWidget.id : "!";
      }
  return rows.map((cells) => cells.join(""));
}

/**
 * The rows have gaps on purpose. With 6 columns, "c" asks for row 4 but moves up to row 1, right
 * below "a" and "b", and "d" moves to row 0.
 */
const panel = [
  widget("a", "1:1", 0, 0),
  widget("b", "2:1", 1, 0),
  widget("c", "3:2", 0, 4),
  widget("d", "3:2", 3, 4),
  widget("e", "6:4", 0, 9),
];

it.each([
  ["move up", panel, 6, ["abbddd", "cccddd", "ccc...", "eeeeee", "eeeeee", "eeeeee", "eeeeee"]],
  ["overlap at first", [widget("a", "3:2", 0, 0), widget("b", "1:1", 0, 0)], 6, ["aaa...", "aaa...", "b....."]],
  ["are wider than the panel", [widget("a", "6:4", 0, 0), widget("b", "1:1", 5, 0)], 3, ["aaa", "aaa", "aaa", "aaa", "..b"]],
  ["have no height, which is 2 by default", [widget("a", "3", 0, 12)], 6, ["aaa...", "aaa..."]],
])("places widgets that %s", (_, widgets, columns, cells) => {
  expect(renderCells(arrangeWidgets(widgets, columns), columns)).toEqual(cells);
});

// The numbers are the column and row the widget is dragged to. For "a" at row 2, "c" lies in rows
// 1 and 2, so its middle is 1 + 2 / 2 = 2. That counts as passed, and "a" lands below it in row 3.
it.each([
  ["back to its own row", "c", 0, 1, ["abbddd", "cccddd", "ccc..."]],
  ["below another", "a", 0, 2, [".bbddd", "cccddd", "ccc...", "a....."]],
  ["to the side", "c", 3, 0, ["abbccc", "...ccc", "...ddd", "...ddd"]],
  ["between others", "d", 0, 1, ["abb...", "ddd...", "ddd...", "ccc...", "ccc..."]],
  ["to the top", "c", 0, 0, ["cccddd", "cccddd", "abb..."]],
])("makes room for a widget that is dragged %s", (_, id, column, row, cells) => {
  const withoutWidest = panel.slice(0, 4);
  const placed = arrangeWidgets(withoutWidest);
  const dragged = { ...requestedPlacement(panel.find((one) => one.id === id)!), column, row };
  expect(renderCells(arrangeAround(placed, dragged))).toEqual(cells);
});
