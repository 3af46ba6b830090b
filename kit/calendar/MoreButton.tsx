import type { GridProps } from "./types.ts";

/** Shows how many entries of a day are hidden. A click lists all of them. */
export function MoreButton({ count, day, format, onShowDay }: Pick<GridProps, "format" | "onShowDay"> & { count: number; day: string }) {
  return (
    <button
      type="button"
      data-entry
      aria-label={`+${count}, ${format.day(day)}`}
      onClick={() => onShowDay(day)}
      className="relative z-1 h-5 rounded-sm px-0.5 text-xs/5 font-semibold text-muted outline-offset-0 after:absolute after:-inset-1.5 hover:bg-hover hover:text-ink sm:px-1.5"
    >
      +{count}
    </button>
  );
}
