import type { Line } from "./layout.ts";
import type { GridProps } from "./types.ts";

/** Maximum number of marks that fit in a narrow cell. */
const maxMarks = 8;

type DayMarksProps = Pick<GridProps, "format" | "onShowDay"> & { day: string; lines: Line[] };

/** Marks for the entries of a day in narrow cells. A click on the day lists the entries. */
export const DayMarks = ({ day, lines, format, onShowDay }: DayMarksProps) => (
  <button
    type="button"
    data-entry
    aria-label={`+${lines.length}, ${format.day(day)}`}
    onClick={() => onShowDay(day)}
    className="flex flex-wrap items-center gap-1 rounded-sm px-1 py-1.5 after:absolute after:inset-0"
  >
    {lines.slice(0, maxMarks).map(({ item: { key, color }, coversDays }) => (
      <i
        key={key}
        className={`h-1.5 ${coversDays ? "w-3.5 rounded-xs" : "w-1.5 rounded-full"}`}
        style={{ background: `var(--${color}-mark)` }}
      />
    ))}
    {lines.length > maxMarks && <span className="text-[11px]/2 font-semibold text-muted">+{lines.length - maxMarks}</span>}
  </button>
);
