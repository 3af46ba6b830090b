import { useTranslation } from "react-i18next";
import type { DateValue } from "#core/dates/dateTime.ts";
import { parseDate, startOfDay, type ParsedDate } from "./dates.ts";
import { splitTime, type TimeUnit } from "./spans.ts";
import { useEachMinute } from "./useEachMinute.ts";

/** Returns the time between two dates, rounded down to the largest unit that it contains, or zero of the smallest one. @internal */
export function distanceBetween(from: ParsedDate, to: ParsedDate, timezone?: string): [unit: TimeUnit, count: number] {
  const start = to.isDay ? startOfDay(from, timezone) : from;
  const units: TimeUnit[] = to.isDay ? ["days"] : ["days", "hours", "minutes"];
  return splitTime(start, to, units, timezone).find(([, count]) => count >= 1) ?? [units.at(-1)!, 0];
}

type TimeDistanceTextProps = {
  value?: DateValue;
  /** End of the period. Defaults to now. */
  refDate?: DateValue;
  timezone?: string;
};

/** Duration in days, in hours if it is shorter than a day, or in minutes if it is shorter than an hour. */
export function TimeDistanceText({ value, refDate, timezone }: TimeDistanceTextProps) {
  const { t } = useTranslation("core");
  return useEachMinute(() => {
    const [from, to] = [parseDate(value), parseDate(refDate)];
    if (!from || !to) return "";
    const [unit, count] = distanceBetween(from, to, timezone);
    return t(`core:components.dateTime.${unit}`, { count });
  });
}
