import type { Node } from "prosemirror-model";
import { TextSelection, type EditorState, type Transaction } from "prosemirror-state";
import { blockAt, type FoundBlock } from "../../core/blocks.ts";
import { blockOf } from "../../core/schema.ts";
import { elementAround, elementAt, type FoundElement } from "../elements.ts";
import { cell } from "./cells.ts";

export type CellPosition = { row: number; column: number };
export type CurrentCell = CellPosition & { table: FoundBlock; blockId: string };

/** Returns the cell that contains the end of the selection, if the whole selection is in one table. */
export function currentCell({ doc, selection: { $anchor, $head } }: Pick<EditorState, "doc" | "selection">): CurrentCell | undefined {
  if (!elementAround($head, cell) || !elementAround($anchor, cell) || $anchor.index(0) !== $head.index(0)) return undefined;
  const table = blockAt(doc, $head.index(0));
  return { row: $head.index(1), column: $head.index(2), table, blockId: blockOf(table.node).id! };
}

/** Returns the cells row by row. */
export const cellsOf = (table: FoundBlock) =>
  table.node.children.flatMap((line, row) => line.children.map((_, column) => elementAt(table, [row, column])!));

/** Returns the selected cells in reading order; none if the selection is within a single cell. */
export function selectedCells(state: EditorState): FoundElement[] {
  const { $from, $to } = state.selection;
  const current = !$from.sameParent($to) && currentCell(state);
  if (!current) return [];
  return cellsOf(current.table).filter(({ node, pos }) => pos + node.nodeSize > $from.pos && pos < $to.pos);
}

/** Extends the selection to the complete texts of its cells. */
export function extendToCells(state: EditorState): Transaction | undefined {
  const cells = selectedCells(state);
  const [first, last] = [cells[0], cells.at(-1)];
  if (!first || !last) return undefined;
  return state.tr.setSelection(TextSelection.create(state.doc, first.pos + 1, last.pos + last.node.nodeSize - 1));
}

/** Selects the text of a cell, or places the cursor at its start. Does nothing for missing cells. */
export function selectCell(
  tr: Transaction,
  tableIndex: number,
  { row, column }: CellPosition,
  part: "whole" | "start" = "whole",
): Transaction {
  const found = elementAt(blockAt(tr.doc, tableIndex), [row, column]);
  if (!found) return tr;
  const start = found.pos + 1;
  return tr.setSelection(TextSelection.create(tr.doc, start, part === "whole" ? start + found.node.content.size : start)).scrollIntoView();
}

export const sizeOf = (nodes: readonly Node[]) => nodes.reduce((size, { nodeSize }) => size + nodeSize, 0);
