/*
 * Shows the menu of a table column or row and runs its entries. `TableMenu` picks the groups of
 * entries by the kind of menu, and a click passes the current cell to the entry, which calls a
 * command on the editor. Whether the menu is open is kept in the editor state, so closing it means
 * dispatching a transaction. An entry that returns true leaves the menu open, so a column or row
 * can be moved several times in a row.
 */
import {
  ArrowDownRegular,
  ArrowLeftRegular,
  ArrowRightRegular,
  ArrowUpRegular,
  DeleteRegular,
  TableInsertColumnRegular,
  TableInsertRowRegular,
  type FluentIcon,
} from "@fluentui/react-icons";
import Divider from "@mui/material/Divider";
import Menu from "@mui/material/Menu";
import MenuItem from "@mui/material/MenuItem";
import type { PopoverActions } from "@mui/material/Popover";
import { useEffect, useLayoutEffect, useRef, type SyntheticEvent } from "react";
import type { Editor } from "../../core/Editor.ts";
import { elementAt } from "../elements.ts";
import {
  deleteTableColumn,
  deleteTableRow,
  insertTableColumn,
  insertTableRow,
  moveTableColumn,
  moveTableRow,
  type InsertMode,
} from "./commands.ts";
import { openMenuOf, setMenu, type TableMenuKind } from "./openMenu.ts";
import type { CurrentCell } from "./selection.ts";

type Entry = {
  label: string;
  icon: FluentIcon;
  isDelete?: true;
  /** Returns true to keep the menu open. */
  run: (cell: CurrentCell) => boolean | void;
};

function columnEntries(editor: Editor, blockId: string): Entry[][] {
  // Gives no path, so the command works at the cursor. The result is undefined, which closes the
  // menu.
  const insert = (insertMode: InsertMode) => () => insertTableColumn(editor, blockId, { insertMode });
  const move = (by: 1 | -1) => (cell: CurrentCell) => {
    const { row, column, table } = cell;
    // With three cells in the row, moving column 2 to the right gives 3, which is out of range:
    // nothing moves, but the menu stays.
    const to = column + by;
    // These paths start at the block, so their first index is that of the table.
    if (to >= 0 && to < table.node.child(row).childCount) moveTableColumn(editor, blockId, { from: [0, row, column], to: [0, row, to] });
    return true;
  };
  return [
    [
      { label: "Insert left", icon: TableInsertColumnRegular, run: insert("before") },
      { label: "Insert right", icon: TableInsertColumnRegular, run: insert("after") },
    ],
    [
      { label: "Move right", icon: ArrowRightRegular, run: move(1) },
      { label: "Move left", icon: ArrowLeftRegular, run: move(-1) },
    ],
    [{ label: "Delete", icon: DeleteRegular, isDelete: true, run: () => deleteTableColumn(editor, blockId) }],
  ];
}

function rowEntries(editor: Editor, blockId: string): Entry[][] {
  const insert = (insertMode: InsertMode) => () => insertTableRow(editor, blockId, { insertMode });
  const move = (by: 1 | -1) => (cell: CurrentCell) => {
    const to = cell.row + by;
    // At the edge of the table, the menu of a row closes, unlike that of a column.
    if (to < 0 || to >= cell.table.node.childCount) return false;
    moveTableRow(editor, blockId, { from: [0, cell.row], to: [0, to] });
    return true;
  };
  return [
    [
      { label: "Insert above", icon: TableInsertRowRegular, run: insert("before") },
      { label: "Insert below", icon: TableInsertRowRegular, run: insert("after") },
    ],
    [
      { label: "Move up", icon: ArrowUpRegular, run: move(-1) },
      { label: "Move down", icon: ArrowDownRegular, run: move(1) },
    ],
    [{ label: "Delete row", icon: DeleteRegular, isDelete: true, run: () => deleteTableRow(editor, blockId) }],
  ];
}

const entriesOf = { column: columnEntries, row: rowEntries };
const menuPositions = {
  column: { anchorOrigin: { vertical: "bottom", horizontal: "left" }, gap: "mt-2.5" },
  row: { anchorOrigin: { vertical: "top", horizontal: "right" }, gap: "ml-2.5" },
} as const;

/** Stops events of the portal, which React would forward to the editor and the surrounding form. */
const stop = (event: SyntheticEvent) => event.stopPropagation();

/** Menu of the column or row with the cursor. Follows its button. */
export function TableMenu({ editor, blockId, menu }: { editor: Editor; blockId: string; menu: TableMenuKind }) {
  const { view } = editor;
  const actions = useRef<PopoverActions>(null);
  const { anchorOrigin, gap } = menuPositions[menu];

  // Has no dependency list, so it runs after each render and before painting. The menu thus stays
  // at its button when a move has shifted the column or row.
  useLayoutEffect(() => actions.current?.updatePosition());
  // Does its work only in the cleanup, when the menu disappears. It replaces the focus handling of
  // the menu itself, which `disableRestoreFocus` turns off.
  useEffect(
    () => () => {
      if (!view.isDestroyed) view.focus();
    },
    [view],
  );

  // Handed over as a function, so the button is looked up anew for positioning and no outdated DOM
  // node is kept. Requires that the menu of this block is open.
  function findButton() {
    const { table, row, column } = openMenuOf(view.state, blockId)!;
    // Column buttons are in the top row, row buttons in the first column. For a cursor in row 2,
    // column 1, that is cell [0, 1] or [2, 0].
    const buttonCell = elementAt(table, menu === "column" ? [0, column] : [row, 0]);
    // The top row can be shorter than the row with the cursor; the table itself then serves as the
    // anchor.
    const cell = view.nodeDOM(buttonCell?.pos ?? table.pos) as HTMLElement;
    return cell.querySelector(`[data-opens=${menu}]`) ?? cell;
  }
  const close = () => view.dispatch(setMenu(view.state, null));
  function runEntry({ run }: Entry) {
    // Read at the time of the click, since an earlier move may have changed the row or column.
    const current = openMenuOf(view.state, blockId);
    // The entry runs before `close`, which builds its transaction from the state that the entry
    // left behind.
    if (!current || !run(current)) close();
  }
  return (
    <Menu
      open
      action={actions}
      anchorEl={findButton}
      anchorOrigin={anchorOrigin}
      onClose={close}
      onClick={stop}
      onKeyDown={stop}
      onMouseDown={stop}
      disableRestoreFocus
      transitionDuration={100}
      slotProps={{ paper: { className: gap } }}
    >
      {entriesOf[menu](editor, blockId).flatMap((group, index) => [
        index > 0 && <Divider key={index} />,
        ...group.map((entry) => (
          <MenuItem key={entry.label} onClick={() => runEntry(entry)} className={`gap-2.5! ${entry.isDelete ? "text-error!" : ""}`}>
            <entry.icon fontSize={20} className={entry.isDelete ? "" : "text-muted"} />
            {entry.label}
          </MenuItem>
        )),
      ])}
    </Menu>
  );
}
