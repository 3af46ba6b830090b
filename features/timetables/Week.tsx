/*
 * Draws the working hours of a timetable, as coloured squares for the days and as a weekly total.
 * Both parts go through `weekDays`, and their `className` lets a list hide them by screen width.
 */
import { useTranslation } from "react-i18next";
import { weekDays, type Timetable } from "#common/records/timetable.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { DurationText } from "#kit/text/DurationText.tsx";

/**
 * The result becomes part of a CSS variable's name: 8 hours give `--sky-mark`. In steps of half an
 * hour, 0.5 to 7.5 are lime, 8 to 9.5 sky, and 10 or more yellow.
 */
function colorOf(hours: number) {
  if (hours === 0) return "gray";
  if (hours < 8) return "lime";
  return hours < 10 ? "sky" : "yellow";
}

/** Shows the days of a week as squares, coloured by working hours. */
export const WeekBar = ({ item, className = "" }: { item: Timetable; className?: string }) => (
  <span className={`flex gap-1 ${className}`}>
    {weekDays.map((day) => (
      <ClampedTooltip key={day} title={String(item[day])}>
        <span className="size-3 rounded-xs" style={{ background: `var(--${colorOf(item[day])}-mark)` }} />
      </ClampedTooltip>
    ))}
  </span>
);

export function WeekTotal({ item, className = "" }: { item: Timetable; className?: string }) {
  const { t } = useTranslation("timetables");
  // Five days of 8 hours and two of 0 give 40. The values must be numbers, since strings would be
  // concatenated.
  const hours = weekDays.reduce((sum, day) => sum + item[day], 0);
  return (
    <ClampedTooltip title={t("timetables:pages.list.tooltip.calculation")}>
      <span className={className}>
        <DurationText hours={hours} disableFloor />
      </span>
    </ClampedTooltip>
  );
}
