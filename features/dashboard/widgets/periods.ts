import type { DiagramSettings } from "#common/records/dashboard.ts";

/** The days over which a diagram counts, where it does not count all time or what is now. */
export function periodOf({ timeRange, period, start, end }: DiagramSettings, now = new Date()) {
  if (!timeRange?.startsWith("period_")) return undefined;
  if (period === "custom") return { start, end };
  const [year, month] = [now.getFullYear(), now.getMonth()];
  const firsts = {
    current_month: new Date(year, month),
    current_quarter: new Date(year, month - (month % 3)),
    current_year: new Date(year, 0),
  };
  return { start: period ? firsts[period] : now, end: now };
}
