import { keydownHandler } from "prosemirror-keymap";
import { Plugin, TextSelection, type Command, type EditorState } from "prosemirror-state";
import { Decoration, DecorationSet, type EditorView } from "prosemirror-view";
import { selectedBy } from "../../core/blockKeys.ts";
import { insertParagraphBelow, selectionIn } from "../../core/blocks.ts";
import { BlockSelection } from "../../core/BlockSelection.ts";
import { deleteSelection } from "../../core/commands.ts";
import type { Editor } from "../../core/Editor.ts";
import { elementAt } from "../elements.ts";
import { deleteTableColumn, deleteTableRow, insertTableColumn, insertTableRow } from "./commands.ts";
import { toggleHeaderColumn, toggleHeaderRow } from "./cellProps.ts";
import { cellsOf, extendToCells, currentCell, selectCell, selectedCells } from "./selection.ts";

type Change = (editor: Pick<Editor, "view">, blockId: string) => void;

/** Wraps a command that only applies inside a table. */
const inTable =
  (run: Change): Command =>
  (state, _dispatch, view) => {
    const current = currentCell(state);
    if (current && view) run({ view }, current.blockId);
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
    const { doc, tr } = state;
    const { head } = state.selection;
    const { index } = current.table;
    const cells = cellsOf(current.table);
    const next = by > 0 ? cells.find(({ pos }) => pos > head) : cells.findLast(({ pos, node }) => pos + node.nodeSize <= head);
    if (next) tr.setSelection(TextSelection.create(doc, next.pos + 1, next.pos + next.node.nodeSize - 1));
    else if (by > 0 && index === doc.childCount - 1) insertParagraphBelow(tr, index);
    else if (by > 0) tr.setSelection(selectionIn(doc, index + 1));
    dispatch?.(tr.scrollIntoView());
    return true;
  };

/** Selects the text of the cell, and then the whole table. */
const selectMore: Command = (state, dispatch) => {
  const current = currentCell(state);
  const { empty, $head } = state.selection;
  if (!current || selectedCells(state).length) return false;
  const { index } = current.table;
  const isCellEmpty = !$head.parent.content.size;
  const selectTable = () => state.tr.setSelection(BlockSelection.between(state.doc, index, index)).setMeta(selectedBy, "keyboard");
  dispatch?.(isCellEmpty || !empty ? selectTable() : selectCell(state.tr, index, current));
  return true;
};

/** Enter inserts a line break in cells. */
const breakLine: Command = (state, dispatch) => {
  const isInTable = !!currentCell(state);
  if (isInTable)
    dispatch?.(
      deleteSelection(extendToCells(state) ?? state.tr)
        .insertText("\n")
        .scrollIntoView(),
    );
  return isInTable;
};

const handleKey = keydownHandler({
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

/** Only on macOS, where the key stays lowercase despite Shift. Elsewhere, Ctrl+Shift+V pastes without formatting. */
const headerKeys: Record<string, Command> = { h: inTable(toggleHeaderRow), v: inTable(toggleHeaderColumn) };

function handleHeaderKey(view: EditorView, { key, shiftKey, ctrlKey, metaKey }: KeyboardEvent) {
  const command = shiftKey && (ctrlKey || metaKey) ? headerKeys[key] : undefined;
  return !!command?.(view.state, view.dispatch, view);
}

/**
 * Extends a selection of several cells to their complete texts, so that commands clear cells instead of merging them. Returns false, so that
 * ProseMirror then handles the event.
 */
function extendSelection(view: EditorView) {
  const tr = extendToCells(view.state);
  if (tr) view.dispatch(tr);
  return false;
}

/** Extends the selection after the mouse or Shift is released. Runs later, because ProseMirror updates its selection after the event. */
function extendSelectionLater(view: EditorView, event: MouseEvent | KeyboardEvent) {
  const isMouse = !("key" in event);
  if (isMouse || event.key === "Shift") setTimeout(() => !view.isDestroyed && extendSelection(view));
  return false;
}

/** Adds attributes for the style of selected cells, and for the buttons that touch devices show at the current row and column. */
function cellDecorations(state: EditorState) {
  const current = currentCell(state);
  if (!current) return null;
  const decorate = ({ pos, node }: { pos: number; node: { nodeSize: number } }, attributes: Record<string, string>) =>
    Decoration.node(pos, pos + node.nodeSize, attributes);
  const { table, row, column } = current;
  const selected = new Set(selectedCells(state).map(({ pos }) => pos));
  if (!selected.size) {
    const decorations = [decorate(table, { "data-current": "" }), decorate(elementAt(table, [row, 0])!, { "data-current-row": "" })];
    const topCell = elementAt(table, [0, column]);
    return DecorationSet.create(state.doc, topCell ? [...decorations, decorate(topCell, { "data-current-column": "" })] : decorations);
  }
  const decorations = cellsOf(table).map((cell) => decorate(cell, { "data-cell-selected": String(selected.has(cell.pos)) }));
  return DecorationSet.create(state.doc, [decorate(table, { "data-current": "", "data-selecting": "" }), ...decorations]);
}

export const tableKeys = () =>
  new Plugin({
    props: {
      handleKeyDown(view, event) {
        if (handleKey(view, event) || handleHeaderKey(view, event)) return true;
        if (event.key === "Backspace" || event.key === "Delete") extendSelection(view);
        return false;
      },
      handleTextInput(view, from, to, text) {
        const tr = extendToCells(view.state);
        if (tr) view.dispatch(deleteSelection(tr).insertText(text).scrollIntoView());
        return !!tr;
      },
      handleDOMEvents: {
        mouseup: extendSelectionLater,
        keyup: extendSelectionLater,
        compositionstart: extendSelection,
        copy: extendSelection,
        cut: extendSelection,
        paste: extendSelection,
      },
      handleDrop: extendSelection,
      decorations: cellDecorations,
    },
  });
