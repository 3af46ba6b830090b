import { memo, type ReactNode } from "react";
import { PageLink } from "#core/navigation/PageLink.tsx";
import { lightTooltip } from "../feedback/lightTooltip.tsx";
import type { CalendarItem } from "./items.ts";
import type { Line, Block } from "./layout.ts";

type StyleProps = { className: string; style: Record<string, string | number> };

/** Entry with or without a link. The tooltip shows the whole title. */
function Entry({ item, label, className, style, children }: StyleProps & { item: CalendarItem; label: string; children: ReactNode }) {
  const { url, title } = item;
  const props = { className, style, ...lightTooltip(() => title) };
  return url ? (
    <PageLink to={url} aria-label={label} data-entry {...props}>
      {children}
    </PageLink>
  ) : (
    <span {...props}>{children}</span>
  );
}

/** Sets the colours of marks, backgrounds and text. */
const colorsOf = (color: string) => ({ "--m": `var(--${color}-mark)`, "--cb": `var(--${color}-bg)`, "--ct": `var(--${color}-text)` });

/** Filled for single events, outlined for recurring ones. */
const Dot = ({ isRepeated }: Pick<CalendarItem, "isRepeated">) => (
  <i className={`size-2 flex-none rounded-full border-2 border-(--m) ${isRepeated ? "" : "bg-(--m)"}`} />
);

const leftStripe = "before:absolute before:inset-y-0 before:left-0 before:w-0.75 before:bg-(--m)";
/** Height in pixels of a row of entries, including the gap below it, which is clickable too. */
export const rowHeight = 24;
/** Height in pixels of a line of text. */
const textLineHeight = 16;
const lineClassName =
  "relative z-1 flex h-6 min-w-0 items-center gap-1.25 rounded-md border-y-2 border-transparent bg-clip-padding text-xs/5 outline-offset-0";
const barClassName = `${lineClassName} overflow-hidden bg-(--cb) pr-1.5 text-(--ct)`;
/** An end that continues in the previous or next week is not rounded. */
const barEndsClassName = (startsEarlier: boolean, endsLater: boolean) =>
  `${startsEarlier ? "rounded-l-none pl-1.5" : `ml-0.75 pl-2 ${leftStripe}`} ${endsLater ? "rounded-r-none" : "mr-0.75"}`;

type LineProps = {
  line: Line;
  /** Number of grid rows above the entries. */
  rowOffset: number;
  /** Number of grid columns before the first day. */
  columnOffset?: number;
  time: string;
  /** Formatted first day of the entry. */
  day: string;
};

/** Entry in a month, or among the all-day entries of a week. */
export const LineEntry = memo(
  function LineEntry({ line, rowOffset, columnOffset = 0, time, day }: LineProps) {
    const { item, row, from, to, startsEarlier, endsLater, coversDays } = line;
    const { icon: Icon, typeName, title, isAllDay, isRepeated, color } = item;
    const gridPosition = { gridRow: row + 1 + rowOffset, gridColumn: `${from + 1 + columnOffset} / ${to + 2 + columnOffset}` };
    const className = coversDays
      ? `${barClassName} ${barEndsClassName(startsEarlier, endsLater)}`
      : `${lineClassName} mx-0.75 px-0.5 text-ink hover:bg-hover sm:pr-1 sm:pl-1.5`;
    const label = [!isAllDay && time, title].filter(Boolean).join(" ");
    return (
      <Entry item={item} label={`${label}, ${day}`} className={className} style={{ ...gridPosition, ...colorsOf(color) }}>
        {!startsEarlier && Icon && (
          <span role="img" aria-label={typeName} className="flex flex-none">
            <Icon fontSize={14} />
          </span>
        )}
        {!isAllDay && !startsEarlier && (
          <>
            <Dot isRepeated={isRepeated} />
            <time className={`max-sm:hidden ${coversDays ? "" : "text-muted"}`}>{time}</time>
          </>
        )}
        <span className="truncate">{title}</span>
      </Entry>
    );
  },
  (one, other) =>
    one.line.item === other.line.item &&
    one.line.row === other.line.row &&
    one.line.from === other.line.from &&
    one.line.to === other.line.to &&
    one.time === other.time &&
    one.day === other.day,
);

type BlockProps = { block: Block; hourHeight: number; time: string; day: string; isDayView: boolean };

/** Entry among the hours of a day. */
export function BlockEntry({ block, hourHeight, time, day, isDayView }: BlockProps) {
  const { item, from, to, column, columnCount, startsEarlier } = block;
  const height = ((to - from) / 60) * hourHeight - 2;
  // Without enough height for the time above the title.
  const isLow = height < 36;
  const style = {
    ...colorsOf(item.color),
    top: (from / 60) * hourHeight + 1,
    height,
    left: `calc(${(100 * column) / columnCount}% + 2px)`,
    width: `calc(${100 / columnCount}% - 6px)`,
  };
  // In the week view, the time takes the first line.
  const fittingLines = Math.floor((height - 4) / textLineHeight);
  const titleLines = Math.max(1, isDayView ? fittingLines : fittingLines - 1);
  return (
    <Entry
      item={item}
      label={`${time} ${item.title}, ${day}`}
      className={`absolute overflow-hidden rounded-sm bg-(--cb) pr-0.5 pl-2 text-xs text-(--ct) outline-offset-0 hover:shadow-[inset_0_0_0_1px_var(--m)] ${leftStripe} ${isLow ? "flex items-center gap-1.5" : "pt-1"}`}
      style={style}
    >
      {!isDayView && !startsEarlier && (
        <time className={`flex items-center gap-1 ${isLow ? "max-md:hidden" : ""}`}>
          <Dot isRepeated={item.isRepeated} />
          <span className="max-md:hidden">{time}</span>
        </time>
      )}
      <b
        className={isLow ? "truncate font-semibold" : "line-clamp-(--lines) font-semibold break-words"}
        style={isLow ? {} : ({ "--lines": titleLines } as object)}
      >
        {item.title}
      </b>
    </Entry>
  );
}
