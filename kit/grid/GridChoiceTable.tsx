/*
 * Draws a grid question as a table with one radio button or checkbox per row and column. It holds
 * no selection itself: `selected` decides what is checked, and a click only reports its cell to
 * `onChange`. The only state is whether the table is scrolled sideways, which changes the look of
 * the sticky row labels.
 */
import Checkbox from "@mui/material/Checkbox";
import Radio from "@mui/material/Radio";
import { useId, useState } from "react";
import { cellKey, type GridCell, type GridMode } from "./cells.ts";

type GridEntry = { id: string; label: string };

export type GridChoiceTableProps = {
  mode: GridMode;
  rows: readonly GridEntry[];
  /**
   * Their number sets the minimum width of the table: three columns need 34cqw + 216px, four need
   * 34cqw + 352px. In a narrower container the table scrolls.
   */
  columns: readonly GridEntry[];
  /** Keys of selected cells. */
  selected?: readonly string[];
  /** Read-only. */
  disabled?: boolean;
  /**
   * Receives the clicked cell, not the new selection. The caller has to work that out and pass it
   * back as `selected`.
   */
  onChange?: (cell: GridCell) => void;
};

/** Keeps the row labels visible while scrolling horizontally. */
const firstColumnClassName = "sticky left-0 z-1 w-[34cqw] pl-4 text-left sm:pl-5";

/** Table with a choice per row. Its lines extend to the edges of the surrounding card. */
export function GridChoiceTable({ mode, rows, columns, selected = [], disabled = false, onChange }: GridChoiceTableProps) {
  // Part of the input names. Radio buttons of a row share a name and so form one group for the
  // browser, and the id keeps rows with equal ids in two tables apart.
  const id = useId();
  const [isScrolled, setScrolled] = useState(false);
  const Control = mode === "radio" ? Radio : Checkbox;
  // Up to three columns are narrow enough for a phone. More have to scroll anyway.
  const columnWidth = columns.length > 3 ? 88 : 72;
  // Once scrolled, the labels need an opaque background, because the cells move beneath them. The
  // shadow draws the edge between both.
  const rowLabelClassName = `${firstColumnClassName} ${isScrolled ? "bg-surface shadow-[1px_0_var(--edge)]" : ""}`;

  return (
    <div className="@container overflow-x-auto rounded-lg" onScroll={({ currentTarget }) => setScrolled(currentTarget.scrollLeft > 0)}>
      <table
        className="w-full table-fixed border-separate border-spacing-0"
        style={{ minWidth: `calc(34cqw + ${columns.length * columnWidth}px)` }}
      >
        <thead className="text-xs text-muted">
          <tr>
            <td aria-hidden className={rowLabelClassName} />
            {columns.map((column) => (
              <th key={column.id} scope="col" className="px-1 pb-2 align-bottom font-medium wrap-anywhere">
                {column.label}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {rows.map((row) => (
            <tr key={row.id} className="*:h-11 *:border-t *:border-line-soft sm:*:h-10">
              <th scope="row" className={`py-2 pr-2 font-medium wrap-anywhere text-ink ${rowLabelClassName}`}>
                {row.label}
              </th>
              {columns.map((column) => {
                // The same pair serves for the lookup in `selected` and for the callback, so both
                // refer to the same cell.
                const cell = { rowId: row.id, columnId: column.id };
                return (
                  <td key={column.id} className="text-center">
                    <Control
                      checked={selected.includes(cellKey(cell))}
                      className={disabled ? "pointer-events-none" : ""}
                      onChange={disabled ? undefined : () => onChange?.(cell)}
                      slotProps={{
                        input: {
                          name: `${id}-${row.id}`,
                          "aria-label": `${row.label}: ${column.label}`,
                          // Read-only instead of disabled, so that screen readers announce it.
                          ...(disabled && { readOnly: true, tabIndex: -1, "aria-disabled": true }),
                        },
                      }}
                    />
                  </td>
                );
              })}
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  );
}
