import { keydownHandler } from "prosemirror-keymap";
import { Plugin, TextSelection, type Command, type EditorState } from "prosemirror-state";
import { Decoration, DecorationSet, type EditorView } from "prosemirror-view";
import { selectedBy } from "../../core/blockKeys.ts";
import { insertParagraphBelow, selectionIn } from "../../core/blocks.ts";
import { BlockSelection } from "../../core/BlockSelection.ts";
import { deleteSelected } from "../../core/commands.ts";
import type { Editor } from "../../core/Editor.ts";
import { elementAt } from "../elements.ts";
import { deleteTableColumn, deleteTableRow, insertTableColumn, insertTableRow } from "./commands.ts";
import { toggleHeaderColumn, toggleHeaderRow } from "./looks.ts";
import { cellsOf, coverCells, currentCell, selectCell, selectedCells } from "./selection.ts";

type Change = (editor: Pick<Editor, "view">, blockId: string) => void;

/** Wraps a command that only applies inside a table. */
const inTable =
  (make: Change): Command =>
  (state, _dispatch, view) => {
    const current = currentCell(state);
    if (current && view) make({ view }, current.blockId);
    return !!current;
  };

/** Up and Down move between cells and stay in the table. */
const stepRows =
  (by: 1 | -1): Command =>
  (state, dispatch) => {
    const current = currentCell(state);
    if (current) dispatch?.(selectCell(state.tr, current.table.index, { ...current, row: current.row + by }));
    return !!current;
  };

/** Tab moves to the next cell, and from the last one below the table. */
const stepCells =
  (by: 1 | -1): Command =>
  (state, dispatch) => {
    const current = currentCell(state);
    if (!current) return false;
    const { doc, selection, tr } = state;
    const [{ index }, cells, { head }] = [current.table, cellsOf(current.table), selection];
    const next = by > 0 ? cells.find(({ pos }) => pos > head) : cells.findLast(({ pos, node }) => pos + node.nodeSize <= head);
    if (next) tr.setSelection(TextSelection.create(doc, next.pos + 1, next.pos + next.node.nodeSize - 1));
    else if (by > 0 && index === doc.childCount - 1) insertParagraphBelow(tr, index);
    else if (by > 0) tr.setSelection(selectionIn(doc, index + 1));
    dispatch?.(tr.scrollIntoView());
    return true;
  };

/** Selects the text of the cell, then the whole table. */
const selectMore: Command = (state, dispatch) => {
  const current = currentCell(state);
  const { empty, $head } = state.selection;
  if (!current || selectedCells(state).length) return false;
  const { index } = current.table;
  const isDone = !empty || !$head.parent.content.size;
  const table = () => state.tr.setSelection(BlockSelection.between(state.doc, index, index)).setMeta(selectedBy, "keyboard");
  dispatch?.(isDone ? table() : selectCell(state.tr, index, current));
  return true;
};

/** Enter inserts a line break in cells. */
const breakLine: Command = (state, dispatch) => {
  const isInTable = !!currentCell(state);
  if (isInTable)
    dispatch?.(
      deleteSelected(coverCells(state) ?? state.tr)
        .insertText("\n")
        .scrollIntoView(),
    );
  return isInTable;
};

const press = keydownHandler({
  "Mod-Shift-Enter": inTable((editor, id) => insertTableRow(editor, id, { insertMode: "before" })),
  "Shift-Enter": inTable(insertTableRow),
  "Mod-Shift-ArrowRight": inTable(insertTableColumn),
  "Mod-Shift-ArrowLeft": inTable((editor, id) => insertTableColumn(editor, id, { insertMode: "before" })),
  "Mod-Shift-Delete": inTable(deleteTableRow),
  "Mod-Alt-Delete": inTable(deleteTableColumn),
  ArrowUp: stepRows(-1),
  ArrowDown: stepRows(1),
  Tab: stepCells(1),
  "Shift-Tab": stepCells(-1),
  Enter: breakLine,
  "Mod-a": selectMore,
});

/** Lowercase only, because Ctrl+Shift+V pastes without formatting. */
const headerKeys: Record<string, Command> = { h: inTable(toggleHeaderRow), v: inTable(toggleHeaderColumn) };

function pressHeaderKey(view: EditorView, { key, shiftKey, ctrlKey, metaKey }: KeyboardEvent) {
  const command = shiftKey && (ctrlKey || metaKey) ? headerKeys[key] : undefined;
  return !!command?.(view.state, view.dispatch, view);
}

/** Extends a selection of several cells to their complete texts, so that commands clear cells instead of merging them. */
function cover(view: EditorView) {
  const tr = coverCells(view.state);
  if (tr) view.dispatch(tr);
  return false;
}

/** Runs later, because the library updates its selection after the event. */
function coverSoon(view: EditorView, event: MouseEvent | KeyboardEvent) {
  if (!("key" in event) || event.key === "Shift") setTimeout(() => view.isDestroyed || cover(view));
  return false;
}

/** Adds the state of selected cells, and the handles that touch devices show. */
function markCells(state: EditorState) {
  const current = currentCell(state);
  if (!current) return null;
  const mark = ({ pos, node }: { pos: number; node: { nodeSize: number } }, attributes: Record<string, string>) =>
    Decoration.node(pos, pos + node.nodeSize, attributes);
  const { table, row, column } = current;
  const selected = new Set(selectedCells(state).map(({ pos }) => pos));
  if (!selected.size) {
    const marks = [mark(table, { "data-current": "" }), mark(elementAt(table, [row, 0])!, { "data-current-row": "" })];
    const head = elementAt(table, [0, column]);
    return DecorationSet.create(state.doc, head ? [...marks, mark(head, { "data-current-column": "" })] : marks);
  }
  const marks = cellsOf(table).map((cell) => mark(cell, { "data-cell-selected": String(selected.has(cell.pos)) }));
  return DecorationSet.create(state.doc, [mark(table, { "data-current": "", "data-selecting": "" }), ...marks]);
}

export const tableKeys = () =>
  new Plugin({
    props: {
      handleKeyDown(view, event) {
        if (press(view, event) || pressHeaderKey(view, event)) return true;
        return (event.key === "Backspace" || event.key === "Delete") && cover(view);
      },
      handleTextInput(view, from, to, text) {
        const tr = coverCells(view.state);
        if (tr) view.dispatch(deleteSelected(tr).insertText(text).scrollIntoView());
        return !!tr;
      },
      handleDOMEvents: { mouseup: coverSoon, keyup: coverSoon, compositionstart: cover, copy: cover, cut: cover, paste: cover },
      handleDrop: cover,
      decorations: markCells,
    },
  });
