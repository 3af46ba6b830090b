/*
 * Renders the sticky header row of a table on the same grid as its body rows. A column with a
 * `name` gets a button that reports this name through `onSort`, the others get plain text. The
 * sorted column is marked by colour, an arrow and `aria-sort`, all derived from `active` and
 * `direction`, which the caller owns.
 */
import { ArrowDown16Regular, ArrowUp16Regular } from "@fluentui/react-icons";
import type { OrderDirection } from "#core/requests/query.ts";
import { cellClasses, rowGrid, type CommonTableColumn } from "./columns.ts";

type TableHeadProps<T> = {
  columns: CommonTableColumn<T>[];
  /** Column that the list is sorted by. */
  active?: string;
  direction?: OrderDirection;
  /**
   * Receives only the column's name, also when that column is already active. Whether this
   * reverses the direction is up to the caller.
   */
  onSort?: (name: string) => void;
};

export function TableHead<T>({ columns, active, direction = "asc", onSort }: TableHeadProps<T>) {
  const Arrow = direction === "asc" ? ArrowUp16Regular : ArrowDown16Regular;
  const ariaSort = direction === "asc" ? "ascending" : "descending";
  return (
    <thead className="sticky top-0 z-10 block">
      <tr className={`${rowGrid} h-8 max-sm:h-[41px] border-b border-line bg-sunken text-xs font-semibold text-muted`}>
        {columns.map((column, index) => {
          const { name, title, titleClassName = "" } = column;
          // The check for a name matters when `active` is undefined: otherwise, columns without a
          // name would equal it and be marked as sorted.
          const isActive = !!name && name === active;
          // A column without a title, such as one for actions, gets a plain cell, so that there is
          // no header cell without text.
          const Tag = title ? "th" : "td";
          return (
            <Tag
              key={index}
              scope={title ? "col" : undefined}
              aria-sort={isActive ? ariaSort : undefined}
              className={`flex items-center font-semibold ${cellClasses(column)}`}
            >
              {name ? (
                <button
                  type="button"
                  onClick={() => onSort?.(name)}
                  className={`flex h-full min-w-0 items-center gap-0.5 max-sm:w-full ${isActive ? "text-accent-ink" : "hover:text-ink"} ${titleClassName}`}
                >
                  <span className="truncate">{title}</span>
                  {isActive && <Arrow className="flex-none" />}
                </button>
              ) : (
                <span className="truncate">{title}</span>
              )}
            </Tag>
          );
        })}
      </tr>
    </thead>
  );
}
