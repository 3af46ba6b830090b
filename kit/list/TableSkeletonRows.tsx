const widths = ["w-2/5", "w-1/2", "w-3/5", "w-2/5", "w-1/2"];

type TableSkeletonRowsProps = {
  /** Number of cells per row. */
  cols?: number;
  rows?: number;
  cellClassName?: string | ((col: number) => string);
  /** Grid classes of the rows. */
  rowClassName?: string;
};

/** Placeholder rows while a table loads. The table body is animated as a whole, because one layer per cell would be slow. */
export function TableSkeletonRows({ cols = 1, rows = 25, cellClassName = "", rowClassName = "flex" }: TableSkeletonRowsProps) {
  return Array.from({ length: rows }, (_, row) => (
    <tr key={row} className={`h-11 items-center border-b border-line-soft last:border-transparent ${rowClassName}`}>
      {Array.from({ length: cols }, (_, col) => (
        <td key={col} aria-label="…" className={typeof cellClassName === "string" ? cellClassName : cellClassName(col)}>
          <div className={`h-3 rounded-sm bg-skeleton ${widths[(row + col) % widths.length]}`} />
        </td>
      ))}
    </tr>
  ));
}
