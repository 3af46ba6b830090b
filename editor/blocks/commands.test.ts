/*
 * Runs block commands on a ProseMirror state without a rendered editor. `open` provides a small
 * view whose state is replaced by each dispatched transaction, and `stored` reads the current
 * document back as blocks. The table cases all start from the same uneven table of three, one and
 * two cells, apply one command and compare the result as compact text. The last test inserts
 * several kinds of blocks and then changes their properties.
 */
import { EditorState, type Transaction } from "prosemirror-state";
import { expect, test } from "vitest";
import { elementsOf, textOf } from "#common/document/document.ts";
import type { Element } from "#common/document/types.ts";
import { blockFrom, documentOf } from "../core/codec.ts";
import type { Editor } from "../core/Editor.ts";
import { uniqueIds } from "../core/uniqueIds.ts";
import { insertAccordion } from "./accordion/commands.ts";
import { insertCallout, updateCalloutTheme } from "./callout/commands.ts";
import { newBlock } from "./newBlock.ts";
import {
  deleteTableColumn,
  deleteTableRow,
  insertTable,
  insertTableColumn,
  insertTableRow,
  moveTableColumn,
  moveTableRow,
} from "./table/commands.ts";
import { updateColumnWidth } from "./table/cellProps.ts";

/** Creates the parts of an editor that commands need. */
function open(...blocks: Parameters<typeof documentOf>[0]) {
  // Commands and `stored` share this one object, so a command sees the results of those before it.
  const view = {
    state: EditorState.create({ doc: documentOf(blocks), plugins: [uniqueIds()] }),
    // Applies the transaction at once, so the tests can check the document right after a command
    // returns.
    dispatch: (tr: Transaction) => void (view.state = view.state.apply(tr)),
    focus() {},
  };
  // `stored` is a function because the document is replaced with each change. A result obtained
  // earlier does not follow later commands.
  return { editor: { view } as unknown as Editor, stored: () => view.state.doc.children.map(blockFrom) };
}

/**
 * Ids are made from the row index and the text, which keeps them distinct within the table: "a b
 * c" in row 0 becomes row `r0` with the cells `c0a`, `c0b` and `c0c`.
 */
const rowOf = (cellTexts: string, row: number): Element => {
  const cells = cellTexts.split(" ").map((text): Element => ({ id: `c${row}${text}`, type: "table-data-cell", children: [{ text }] }));
  return { id: `r${row}`, type: "table-row", children: cells };
};
/** Returns a path in the block, whose first index is that of the table. */
const path = (...indexes: number[]) => [0, ...indexes];

// In the expected tables, cells are separated by spaces, and rows by slashes. New cells are empty.
test.each<[string, (editor: Editor, id: string) => unknown, string]>([
  [
    "a column is inserted in the rows that are long enough",
    (editor, id) => insertTableColumn(editor, id, { path: path(0, 1) }),
    "a b  c / d / e f ",
  ],
  [
    "a column is inserted before the first",
    (editor, id) => insertTableColumn(editor, id, { path: path(1, 0), insertMode: "before" }),
    " a b c /  d /  e f",
  ],
  ["an inserted row is as long as its neighbour", (editor, id) => insertTableRow(editor, id, { path: path(2, 0) }), "a b c / d / e f /  "],
  ["a column is deleted", (editor, id) => deleteTableColumn(editor, id, { path: path(0, 1) }), "a c / d / e"],
  ["a row is deleted", (editor, id) => deleteTableRow(editor, id, { path: path(0) }), "d / e f"],
  ["a column is moved to the right", (editor, id) => moveTableColumn(editor, id, { from: path(0, 0), to: path(0, 2) }), "b c a / d / f e"],
  ["a column is moved to the left", (editor, id) => moveTableColumn(editor, id, { from: path(0, 2), to: path(0, 0) }), "c a b / d / e f"],
  ["a row is moved", (editor, id) => moveTableRow(editor, id, { from: path(2), to: path(0) }), "e f / a b c / d"],
  ["no row is inserted at a missing position", (editor, id) => insertTableRow(editor, id, { path: path(7) }), "a b c / d / e f"],
  ["no row is inserted after the table was deleted", (editor) => insertTableRow(editor, "gone", { path: path(0) }), "a b c / d / e f"],
])("in a table with rows of different lengths, %s", (_, change, expected) => {
  // `map` passes the index of each text as the row number. The row lengths differ so that the
  // cases cover rows that a column does not reach: for `path(0, 1)`, the row "d" has no second
  // cell and stays as it is.
  const table = newBlock("Table", { children: ["a b c", "d", "e f"].map(rowOf) });
  const { editor, stored } = open(table);
  change(editor, table.id);
  const rows = elementsOf(stored()[0]!.value[0]!);
  // An empty cell shows only through its separators. In "a b  c", the double space surrounds a new
  // third cell, and the space at the end of "e f " precedes a new last one.
  expect(rows.map((row) => elementsOf(row).map(textOf).join(" ")).join(" / ")).toBe(expected);
});

test("blocks are inserted with their options, which can be changed", () => {
  const { editor, stored } = open(newBlock("Paragraph"));
  // Focusing the callout matters for the next step, because the accordion is inserted below the
  // block with the cursor and is therefore expected second.
  insertCallout(editor, { at: 0, text: "Note", focus: true });
  // Without `at`, a block is inserted below the one with the cursor.
  insertAccordion(editor, { items: 2 });
  // A position beyond the end appends the block. There are three blocks at this point, so 9 puts
  // the table in fourth place.
  insertTable(editor, { at: 9, rows: 1, columns: 2, columnWidth: 90, headerRow: true });
  // The gap skips the paragraph. The ids read here are used for the changes below, whose results
  // need a new call of `stored`.
  const [callout, accordion, , table] = stored();
  updateCalloutTheme(editor, callout!.id, "warning");
  updateColumnWidth(editor, table!.id, 1, 120);

  expect(stored()).toMatchObject([
    { type: "Callout", value: [{ children: [{ text: "Note" }], props: { theme: "warning" } }] },
    { type: "Accordion" },
    { type: "Paragraph" },
    { type: "Table", value: [{ props: { headerRow: true, headerColumn: false } }] },
  ]);
  // The accordion was inserted with a number of items but no properties, so both items are
  // collapsed.
  expect(elementsOf(accordion!.value[0]!).map(({ props }) => props)).toEqual([{ isExpanded: false }, { isExpanded: false }]);
  // Both cells of the only row are headers. The column with index 1 has the changed width of 120,
  // and the first keeps the 90 it was inserted with.
  expect(elementsOf(elementsOf(stored()[3]!.value[0]!)[0]!).map(({ props }) => props)).toEqual([
    { asHeader: true, width: 90 },
    { asHeader: true, width: 120 },
  ]);
});
