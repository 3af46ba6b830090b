/**
 * Draws pulsing bars in place of rows, hidden from screen readers; the five widths repeat, so
 * index 5 gets `w-40` again.
 */
const widths = ["w-40", "w-56", "w-32", "w-48", "w-36"];

/** Placeholder rows while a list loads. */

export const ListSkeletonRows = ({ rows = 10 }: { rows?: number }) => (
  <div aria-hidden className="animate-pulse">
    {Array.from({ length: rows }, (_, index) => (
      <div key={index} className="flex h-11 items-center border-b border-line-soft px-5">
        <div className={`h-3 rounded-sm bg-skeleton ${widths[index % widths.length]}`} />
      </div>
    ))}
  </div>
);
