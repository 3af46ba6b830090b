import { useTranslation } from "react-i18next";
import type { DateValue } from "#core/dates/dateTime.ts";
import { hasYear, parseDate } from "./moments.ts";
import { splitTime, type TimeUnit } from "./spans.ts";

export type ElapsedTimeProps = {
  value?: DateValue;
  /** How a text `value` is written, such as "yyyy-MM-dd HH:mm"; ISO 8601 unless given. */
  parse?: string;
  timezone?: string;
  diffUnits?: TimeUnit[];
  /** Counted up to this moment instead of now. */
  refDate?: DateValue;
};

/** "2 years, 3 months" since a date; nothing while not one whole unit has passed. */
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
