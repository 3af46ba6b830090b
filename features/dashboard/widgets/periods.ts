import type { DiagramSettings } from "#common/records/dashboard.ts";

/** Returns the first and last day of a diagram's period; undefined if the diagram covers all time or shows current values. */
export function periodOf({ timeRange, period, start, end }: DiagramSettings, today: string) {
  if (!timeRange?.startsWith("period_")) return undefined;
  if (period === "custom") return { start, end };
  const [year, month] = [today.slice(0, 4), Number(today.slice(5, 7))];
  const firstOf = (monthNumber: number) => `${year}-${String(monthNumber).padStart(2, "0")}-01`;
  const startDates = {
    current_month: firstOf(month),
    current_quarter: firstOf(month - ((month - 1) % 3)),
    current_year: firstOf(1),
  };
  return { start: period ? startDates[period] : today, end: today };
}
