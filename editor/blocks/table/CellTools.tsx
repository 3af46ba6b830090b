/*
 * Places the controls of a table in its edge cells: buttons that open the row and column menus,
 * and handles that resize columns. Which menu is open is part of the editor state: a button
 * dispatches a transaction that sets the menu and selects the cell, and reads the state back to
 * show whether it is expanded. Resizing also goes through the editor, with a change for each
 * pointer move, while a ref keeps the start of the drag between events.
 */
import { MoreHorizontalRegular, MoreVerticalRegular } from "@fluentui/react-icons";
import { useRef, type KeyboardEvent, type PointerEvent } from "react";
import type { Transaction } from "prosemirror-state";
import { findBlock } from "../../core/blocks.ts";
import { useEditor, useEditorValue } from "../../core/useEditor.ts";
import type { ElementComponentProps } from "../kind.ts";
import { renderedWidth } from "./cells.ts";
import { updateColumnWidth } from "./cellProps.ts";
import { openMenuOf, setMenu, type TableMenuKind } from "./openMenu.ts";
import { selectCell } from "./selection.ts";

/** Cells of the first row and column contain the buttons of their columns and rows. */
export function CellTools(props: ElementComponentProps) {
  // The cell at [0, 0] gets both buttons and the handle, [0, 2] a column button and a handle, and
  // [3, 0] just a row button.
  const [row, column] = props.path;
  return (
    <>
      {row === 0 && <MenuButton {...props} menu="column" />}
      {column === 0 && <MenuButton {...props} menu="row" />}
      {row === 0 && <TableColumnResizeHandle {...props} />}
    </>
  );
}

/** On touch devices, only the buttons of the cell with the cursor are visible and react to taps. */
const buttons = {
  column: {
    label: "Column",
    icon: MoreHorizontalRegular,
    className:
      "-top-2 left-1/2 h-3.5 w-6 -translate-x-1/2 before:-inset-x-3 pointer-coarse:in-data-current-column:pointer-events-auto pointer-coarse:in-data-current-column:opacity-100",
  },
  row: {
    label: "Row",
    icon: MoreVerticalRegular,
    className:
      "top-1/2 -left-2 h-6 w-3.5 -translate-y-1/2 before:-inset-y-1 pointer-coarse:in-data-current-row:pointer-events-auto pointer-coarse:in-data-current-row:opacity-100",
  },
};

function MenuButton({ block, path, isSelected, menu }: ElementComponentProps & { menu: TableMenuKind }) {
  const editor = useEditor();
  const { view } = editor;
  const [row = 0, column = 0] = path;
  const { label, icon: Icon, className } = buttons[menu];
  const isOpen = useEditorValue(editor, (state) => {
    const openMenu = openMenuOf(state, block.id);
    // Compares just the coordinate that the menu is about: a column menu at row 3, column 2 still
    // marks the button of column 2, which sits in row 0.
    return openMenu?.menu === menu && (menu === "column" ? openMenu.column === column : openMenu.row === row);
  });

  function open() {
    // Looked up on each click, because edits may have moved or removed the block since the last
    // render.
    const table = findBlock(view.state.doc, block.id);
    if (table) view.dispatch(selectCell(setMenu(view.state, menu), table.index, { row, column }, "start"));
  }
  return (
    <button
      type="button"
      // Part of the tab order while the table is selected.
      tabIndex={isSelected ? 0 : -1}
      data-opens={menu}
      aria-label={label}
      aria-haspopup="menu"
      aria-expanded={isOpen}
      onClick={open}
      className={`absolute z-1 grid place-items-center rounded-sm border border-line-raised bg-raised text-muted group-hover/cell:opacity-100 hover:text-ink focus-visible:opacity-100 before:absolute before:-inset-1 pointer-coarse:pointer-events-none ${isOpen ? "" : "opacity-0"} ${className}`}
    >
      <Icon fontSize={12} />
    </button>
  );
}

/** Extends the handle over the height of its column. */
function fitToTable(handle: HTMLElement | null) {
  // The handle is positioned within one cell, so it needs the table's height in pixels. As a ref,
  // this function runs on mounting; entering or pressing the handle measures again, as the table
  // may have grown.
  if (handle) handle.style.height = `${handle.closest("table")!.offsetHeight}px`;
}

/** Pixels by which an arrow key changes the width of a column. */
const keyStep = 10;

type Drag = { startX: number; startWidth: number; /** First change of the drag. Later ones join its undo step. */ first?: Transaction };

/** Resizes a column by pointer or arrow keys. A drag is a single undo step. */
function TableColumnResizeHandle({ element, block, path, isSelected }: ElementComponentProps) {
  const editor = useEditor();
  const drag = useRef<Drag>(null);
  const width = renderedWidth(element.props);
  const setWidth = (width: number, first?: Transaction) => updateColumnWidth(editor, block.id, path[1]!, width, first);

  function startResize({ button, clientX, pointerId, currentTarget }: PointerEvent<HTMLElement>) {
    if (button !== 0) return;
    fitToTable(currentTarget);
    // With capture, the handle keeps receiving moves when the pointer leaves its narrow area.
    // Losing the capture, also by releasing the button, ends the drag.
    currentTarget.setPointerCapture(pointerId);
    // Kept for the whole drag, because `width` changes as the column is rendered again. From width
    // 120 at x = 300, a pointer at x = 345 gives 165, however many moves came between.
    drag.current = { startX: clientX, startWidth: width };
  }
  function resize({ clientX }: PointerEvent) {
    const current = drag.current;
    // The first move passes undefined and stores the returned transaction; later moves pass it on,
    // which joins them to one undo step. Without a drag, moving over the handle changes nothing.
    if (current) current.first = setWidth(Math.round(current.startWidth + clientX - current.startX), current.first);
  }
  function resizeByKey({ key }: KeyboardEvent) {
    // Starts from the rendered width and passes no first transaction, so a key press does not join
    // the undo step of a drag.
    if (key === "ArrowLeft") setWidth(width - keyStep);
    if (key === "ArrowRight") setWidth(width + keyStep);
  }
  return (
    <div
      ref={fitToTable}
      role="slider"
      aria-label="Column width"
      aria-valuenow={width}
      aria-valuetext={`${width} px`}
      tabIndex={isSelected ? 0 : -1}
      data-own-events
      onPointerEnter={({ currentTarget }) => fitToTable(currentTarget)}
      onPointerDown={startResize}
      onPointerMove={resize}
      onLostPointerCapture={() => void (drag.current = null)}
      onMouseDown={(event) => event.preventDefault()}
      onKeyDown={resizeByKey}
      className="absolute -top-px -right-1.5 z-1 w-[11px] cursor-col-resize touch-none outline-none pointer-coarse:pointer-events-none pointer-coarse:in-data-current-column:pointer-events-auto after:absolute after:inset-y-0 after:left-1 after:w-[3px] after:rounded-xs after:bg-accent-mark after:opacity-0 hover:after:opacity-100 focus-visible:after:opacity-100 active:after:opacity-100"
    />
  );
}
