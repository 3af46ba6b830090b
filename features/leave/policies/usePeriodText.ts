/*
 * Turns the stored metrics, counts and days of periods into translated text for display.
 */
import { useTranslation } from "react-i18next";
import { leaveWeekdayOptions } from "../periodOptions.ts";

const texts = "leave:components.policy.form.options.label";

/** Returns functions that describe periods and their days. */
export function usePeriodText() {
  const { t } = useTranslation("leave");
  return {
    option: (value: string) => t(`${texts}.${value}`),
    // A null metric is returned unchanged, and a missing count is treated as 1.
    period: (metric: string | null, count: number | null) => metric && t(`${texts}.${metric}`, { count: count ?? 1 }),
    // The type check keeps a count of 0, which a truthiness check would drop.
    days: (count: number | null) => typeof count === "number" && t(`${texts}.daily`, { count }),
    day(metric: string | null, detail: string | null) {
      const weekday = metric === "weekly" ? leaveWeekdayOptions.find(({ value }) => value === detail) : undefined;
      return weekday ? t(weekday.label) : detail;
    },
  };
}
