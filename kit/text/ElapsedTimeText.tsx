import { useTranslation } from "react-i18next";
import type { DateValue } from "#core/dates/dateTime.ts";
import { hasYear, parseDate } from "./dates.ts";
import { splitTime, type TimeUnit } from "./spans.ts";

export type ElapsedTimeProps = {
  value?: DateValue;
  /** Format of text values, such as "yyyy-MM-dd HH:mm". Defaults to ISO 8601. */
  parse?: string;
  timezone?: string;
  diffUnits?: TimeUnit[];
  /** End of the period. Defaults to now. */
  refDate?: DateValue;
};

/** Returns the time since a date, such as "2 years, 3 months"; empty if it is shorter than the smallest unit. */
export function useElapsedTime({ value, parse, timezone, diffUnits = ["years", "months"], refDate }: ElapsedTimeProps) {
  const { t } = useTranslation("core");
  const [start, end] = [parseDate(value, parse), parseDate(refDate, parse)];
  if (!start || !end || !hasYear(start)) return "";
  return splitTime(start, end, diffUnits, timezone)
    .filter(([, count]) => count >= 1)
    .map(([unit, count]) => t(`core:components.dateTime.${unit}`, { count }))
    .join(", ");
}

export const ElapsedTimeText = (props: ElapsedTimeProps) => useElapsedTime(props);
