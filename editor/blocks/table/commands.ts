/*
 * Inserts, deletes and moves the rows and columns of a table. These commands go through `change`,
 * which finds the table and the target cell, lets the command fill one transaction and dispatches
 * it; returning undefined cancels the command. Positions come from the document before the change,
 * so column commands work from the last row up, where an edit cannot shift the rows still to come.
 * Rows may differ in length, so each command checks that a cell exists before touching it.
 */
import type { Node } from "prosemirror-model";
import type { Transaction } from "prosemirror-state";
import { deleteBlock, findBlock, insertBlock, type FoundBlock, type InsertOptions } from "../../core/blocks.ts";
import type { Editor } from "../../core/Editor.ts";
import { nodeName, schema } from "../../core/schema.ts";
import { elementAt } from "../elements.ts";
import { newBlock } from "../newBlock.ts";
import { buildTableElements, cell, row, type TableOptions } from "./cells.ts";
import { currentCell, selectCell, sizeOf, type CellPosition } from "./selection.ts";

/** Indexes from the root of the block: table, row, cell, text. */
export type Path = readonly number[];
export type InsertMode = "before" | "after";
type InsertCellsOptions = { insertMode?: InsertMode; path?: Path; select?: boolean };
type TableEditor = Pick<Editor, "view">;

const cellType = schema.nodes[nodeName(cell)]!;
const rowType = schema.nodes[nodeName(row)]!;

/** @public */
export const insertTable = ({ view }: TableEditor, { at, focus, ...options }: TableOptions & InsertOptions = {}) =>
  insertBlock(view, newBlock("Table", buildTableElements(options)), { at, focus });

export const deleteTable = ({ view }: TableEditor, blockId: string) => deleteBlock(view, blockId);

type Target = CellPosition & { table: FoundBlock; tr: Transaction };

/** Changes a table at a path, or at the cursor without one. Does nothing if the table was deleted. */
function change(
  { view }: TableEditor,
  blockId: string,
  path: Path | undefined,
  createTransaction: (target: Target) => Transaction | undefined,
) {
  const { state } = view;
  const table = findBlock(state.doc, blockId);
  const current = currentCell(state);
  // The path [0, 2, 1] means row 2, column 1, and the row path [0, 2] gets column 0. Without a
  // path, a cursor outside this table gives false, and nothing happens.
  const position = path ? { row: path[1] ?? 0, column: path[2] ?? 0 } : current?.blockId === blockId && current;
  const tr = table && position && createTransaction({ ...position, table, tr: state.tr });
  if (tr) view.dispatch(tr);
}

/** Returns the rows in reverse order, so that changes do not affect the positions of the remaining ones. */
const rowsUpwards = (table: FoundBlock) => table.node.children.map((_, index) => elementAt(table, [index])!).toReversed();

export function insertTableRow(editor: TableEditor, blockId: string, options: InsertCellsOptions = {}) {
  const { insertMode = "after", path, select = true } = options;
  change(editor, blockId, path, ({ tr, table, row }) => {
    const found = elementAt(table, [row]);
    if (!found) return undefined;
    // The new row gets as many cells as the row beside it, which matters when rows differ in
    // length.
    const cells = found.node.children.map(() => cellType.create());
    const isBelow = insertMode === "after";
    tr.insert(found.pos + (isBelow ? found.node.nodeSize : 0), rowType.create({ props: { nodeType: "block" } }, cells));
    // A row inserted above takes over the index `row`, one below gets `row + 1`.
    return select ? selectCell(tr, table.index, { row: isBelow ? row + 1 : row, column: 0 }) : tr;
  });
}

/** Deletes a row, unless it is the only one. */
export const deleteTableRow = (editor: TableEditor, blockId: string, { path }: { path?: Path } = {}) =>
  change(editor, blockId, path, ({ tr, table, row, column }) => {
    const found = elementAt(table, [row]);
    if (!found || table.node.childCount === 1) return undefined;
    tr.delete(found.pos, found.pos + found.node.nodeSize);
    // One less for the deleted row and one for counting from zero: with three rows, deleting row 2
    // puts the cursor in row 1.
    const lastRow = table.node.childCount - 2;
    return selectCell(tr, table.index, { row: Math.min(row, lastRow), column }, "start");
  });

export function insertTableColumn(editor: TableEditor, blockId: string, options: InsertCellsOptions = {}) {
  const { insertMode = "after", path, select = true } = options;
  change(editor, blockId, path, ({ tr, table, row, column }) => {
    if (!elementAt(table, [row, column])) return undefined;
    const target = insertMode === "after" ? column + 1 : column;
    for (const { node, pos } of rowsUpwards(table)) {
      // `pos + 1` is the start of the row's content, and the sizes of the cells before the target
      // lead to the gap. A row with one cell is skipped for target 2, because it has no such gap.
      if (target <= node.childCount) tr.insert(pos + 1 + sizeOf(node.children.slice(0, target)), cellType.create());
    }
    return select ? selectCell(tr, table.index, { row: 0, column: target }) : tr;
  });
}

/** Deletes a column, unless it is the only one. */
export const deleteTableColumn = (editor: TableEditor, blockId: string, { path }: { path?: Path } = {}) =>
  change(editor, blockId, path, ({ tr, table, row, column }) => {
    // The first row decides whether this is the only column.
    if (table.node.firstChild!.childCount <= 1 || !elementAt(table, [row, column])) return undefined;
    for (const { index } of rowsUpwards(table)) {
      // Rows too short to have this column stay unchanged.
      const found = elementAt(table, [index, column]);
      if (found) tr.delete(found.pos, found.pos + found.node.nodeSize);
    }
    // `table` still describes the state before the deletion, hence minus two. A row that had a
    // single cell would give -1, so the result is kept at 0 or more.
    const lastColumn = Math.max(table.node.child(row).childCount - 2, 0);
    return selectCell(tr, table.index, { row, column: Math.min(column, lastColumn) }, "start");
  });

/** Moves a child element by moving the others around it, which preserves a selection inside. */
function moveChild(tr: Transaction, parent: Node, contentStart: number, from: number, to: number) {
  // An index without a child is ignored, so rows lacking the moved column are left alone.
  const moved = parent.maybeChild(from);
  if (!moved || from === to) return;
  const others = from < to ? parent.children.slice(from + 1, to + 1) : parent.children.slice(to, from);
  const rangeStart = contentStart + sizeOf(parent.children.slice(0, Math.min(from, to)));
  const rangeEnd = rangeStart + moved.nodeSize + sizeOf(others);
  // Moving A in A B C D from 0 to 2 deletes B C behind it and inserts them before it, giving B C A
  // D. Moving C from 2 to 0 deletes A B, after which C begins at `rangeStart`, and they are
  // inserted behind it.
  if (from < to) tr.delete(rangeStart + moved.nodeSize, rangeEnd).insert(rangeStart, others);
  else tr.delete(rangeStart, rangeEnd - moved.nodeSize).insert(rangeStart + moved.nodeSize, others);
}

type Move = { from: Path; to: Path };

export const moveTableRow = (editor: TableEditor, blockId: string, { from, to }: Move) =>
  change(editor, blockId, from, ({ tr, table }) => {
    // Only the last index of each path counts here; `table.pos + 1` is where the rows begin.
    moveChild(tr, table.node, table.pos + 1, from.at(-1)!, to.at(-1)!);
    return tr.scrollIntoView();
  });

export const moveTableColumn = (editor: TableEditor, blockId: string, { from, to }: Move) =>
  change(editor, blockId, from, ({ tr, table }) => {
    for (const { node, pos } of rowsUpwards(table)) moveChild(tr, node, pos + 1, from.at(-1)!, to.at(-1)!);
    return tr.scrollIntoView();
  });
