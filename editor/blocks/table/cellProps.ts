import type { Transaction } from "prosemirror-state";
import { findBlock, type FoundBlock } from "../../core/blocks.ts";
import type { Editor } from "../../core/Editor.ts";
import { elementAt, type FoundElement } from "../elements.ts";

type TableEditor = Pick<Editor, "view">;

const mergeProps = (tr: Transaction, { node, pos }: Pick<FoundElement, "node" | "pos">, props: object) =>
  tr.setNodeAttribute(pos, "props", { ...node.attrs.props, ...props });

const cellsOfColumn = (table: FoundBlock, column: number) => table.node.children.flatMap((_, row) => elementAt(table, [row, column]) ?? []);

/** Sets the width of a column. `first` is the first change of the same drag; all of them are undone together. Returns the first change. */
export function updateColumnWidth({ view }: TableEditor, blockId: string, column: number, width: number, first?: Transaction) {
  const table = findBlock(view.state.doc, blockId);
  if (!table) return undefined;
  const { tr } = view.state;
  for (const cell of cellsOfColumn(table, column)) mergeProps(tr, cell, { width });
  view.dispatch(first ? tr.setMeta("appendedTransaction", first) : tr);
  return first ?? tr;
}

/** Toggles a flag of the table, and reverses `asHeader` of the cells. The corner cell is therefore a plain one if both flags are set. */
function toggle(
  { view }: TableEditor,
  blockId: string,
  flag: "headerRow" | "headerColumn",
  cellsOf: (table: FoundBlock) => FoundElement[],
) {
  const table = findBlock(view.state.doc, blockId);
  if (!table) return;
  const tr = mergeProps(view.state.tr, table, { [flag]: table.node.attrs.props?.[flag] !== true });
  for (const cell of cellsOf(table)) mergeProps(tr, cell, { asHeader: cell.node.attrs.props?.asHeader !== true });
  view.dispatch(tr);
}

export const toggleHeaderRow = (editor: TableEditor, blockId: string) =>
  toggle(editor, blockId, "headerRow", (table) => table.node.firstChild!.children.map((_, column) => elementAt(table, [0, column])!));

export const toggleHeaderColumn = (editor: TableEditor, blockId: string) =>
  toggle(editor, blockId, "headerColumn", (table) => cellsOfColumn(table, 0));
