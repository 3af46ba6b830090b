import { expect, test } from "vitest";
import type { PeriodDay } from "#kit/form/periodDay.ts";
import { isReportDay, timestampOn, nextReportDay } from "./dates.ts";

// June 9 matches none of the weekly, monthly and yearly schedules below.
const dayWithoutReport = "2026-06-09";

// 2026-06-10 is a Wednesday in a month of 30 days. Weekdays count from "0", which is Monday. Only daily reports can start today.
test.each<[string, "daily" | "weekly" | "monthly" | "yearly", PeriodDay, string]>([
  ["2026-06-10", "daily", null, "2026-06-10"],
  ["2026-06-10", "weekly", "4", "2026-06-12"],
  ["2026-06-10", "weekly", "0", "2026-06-15"],
  ["2026-06-10", "weekly", "2", "2026-06-17"],
  ["2026-06-10", "monthly", "11", "2026-06-11"],
  ["2026-06-10", "monthly", "10", "2026-07-10"],
  ["2026-06-10", "monthly", "31", "2026-06-30"],
  ["2026-06-30", "monthly", "31", "2026-07-31"],
  ["2026-01-31", "monthly", "30", "2026-02-28"],
  ["2026-12-31", "monthly", "31", "2027-01-31"],
  ["2026-06-10", "yearly", { day: "5", month: "9" }, "2026-09-05"],
  ["2026-01-01", "yearly", { day: "1", month: "1" }, "2027-01-01"],
  ["2026-06-10", "yearly", { day: "29", month: "2" }, "2027-02-28"],
])("on %s, the first date proposed for %s reports on day %j is %s", (today, metric, periodDay, firstDay) => {
  expect(nextReportDay(today, metric, periodDay)).toBe(firstDay);
  expect(isReportDay(firstDay, metric, periodDay)).toBe(true);
  if (metric !== "daily") expect(isReportDay(dayWithoutReport, metric, periodDay)).toBe(false);
});

test("a report is created at the same time of day, also after clocks change", () => {
  // 00:30 in Kyiv and 15:30 in Los Angeles
  const now = Date.parse("2026-03-20T22:30:00Z");
  expect(timestampOn("2026-03-30", "Europe/Kyiv", now)).toBe("2026-03-29T21:30:00.000Z");
  expect(timestampOn("2026-03-30", "America/Los_Angeles", now)).toBe("2026-03-30T22:30:00.000Z");
});
