/*
 * Checks which dates are proposed for accruals when an employee gets or changes a leave policy,
 * and which days count as accrual days. The helpers build cut-down policies, and the current day
 * is passed as an argument, so no case reads the clock. A calculated date that is not after that
 * day is expected as "now". The day of hiring fills in where a monthly or yearly schedule names no
 * day.
 */
import { expect, it } from "vitest";
import { getLeaveFirstAccrualDate, getLeaveNextAccrualDate, isAccrualDay } from "./leaveAccrualDates.ts";
import type { LeavePolicy } from "./records/leavePolicy.ts";

/**
 * The cast hides that many properties are absent, so code that starts to read another one gets
 * undefined here. `properties` come last and override the defaults.
 */
const policy = (
  accrualPeriodMetric: LeavePolicy["accrualPeriodMetric"],
  accrualPeriodDetail: string | null,
  properties: Partial<LeavePolicy> = {},
) =>
  ({
    accrualPeriodMetric,
    accrualPeriodDetail,
    accrualPeriodRange: 1,
    fromHireDate: accrualPeriodDetail === null,
    firstAccrualCondition: "on_first_date",
    ...properties,
  }) as LeavePolicy;
/**
 * The monthly schedule has no effect here, because "with_delay" counts from the day of hiring
 * alone: three months turn 2026-01-15 into 2026-04-15.
 */
const delay = (delayRange: number, delayPeriodMetric: LeavePolicy["delayPeriodMetric"] = "monthly") =>
  policy("monthly", "1", { firstAccrualCondition: "with_delay", delayRange, delayPeriodMetric });

const today = "2026-03-10";

// Weekly rows go to the named weekday and then add a full period. From Wednesday, 2026-03-11,
// Monday is 5 days away, and 5 + 7 days lead to 2026-03-23. Someone hired on the weekday itself
// waits 7 + 7 days.
it.each<[what: string, policy: LeavePolicy, hireDate: string | null, proposed: string]>([
  ["monthly on a day, starting in the month after hiring", policy("monthly", "15"), today, "2026-04-15"],
  // In May, the policy accrues days on the 31st, and only once.
  ["monthly on a day that April lacks", policy("monthly", "31"), today, "2026-04-30"],
  ["monthly by the day of hiring", policy("monthly", null), "2026-02-28", "2026-03-28"],
  ["weekly, on the second Monday", policy("weekly", "0"), "2026-03-11", "2026-03-23"],
  ["weekly, hired on a Tuesday, on the second Tuesday after", policy("weekly", "1"), today, "2026-03-24"],
  ["yearly, if the date in the year after hiring has passed", policy("yearly", "01-01"), "2025-06-20", "now"],
  ["yearly, later in the year of hiring", policy("yearly", "04-01"), "2026-02-02", "2026-04-01"],
  ["yearly from a leap day", policy("yearly", null), "2028-02-29", "2029-02-28"],
  ["at the hire date", policy("daily", null, { firstAccrualCondition: "at_hire_date" }), "2026-03-17", "2026-03-17"],
  ["hired today", policy("daily", null, { firstAccrualCondition: "at_hire_date" }), today, "now"],
  ["at the assignment", policy("daily", null, { firstAccrualCondition: "at_assignment" }), "2026-05-01", "now"],
  ["with a delay", delay(3), "2026-01-15", "2026-04-15"],
  ["with an elapsed delay", delay(1), "2026-01-15", "now"],
  ["with a delay, without a day of hiring", delay(2, "weekly"), null, "2026-03-24"],
])("proposes the first accrual: %s", (_, leavePolicy, hireDate, proposed) => {
  // An elapsed date must be replaced, not just labelled: one month after 2026-01-15 is 2026-02-15,
  // but `date` has to be today.
  expect(getLeaveFirstAccrualDate(leavePolicy, { hireDate }, today)).toEqual({
    text: proposed,
    date: proposed === "now" ? today : proposed,
  });
});

it.each<[what: string, policy: LeavePolicy, now: string, proposed: string]>([
  ["monthly, in the month of the last accrual", policy("monthly", "1"), "2026-01-20", "2026-02-01"],
  ["monthly, if the next date has passed", policy("monthly", "1"), "2026-02-05", "2026-03-01"],
  ["daily, if the next date has passed", policy("daily", null), "2026-02-05", "now"],
])("proposes the next accrual after a change of policy: %s", (_, leavePolicy, now, proposed) => {
  // Newest first, as the function expects. It has to pass over the entry of the other policy and
  // count from 2026-01-10.
  const history = [
    { policyId: "other", day: "2026-01-19" },
    { policyId: "old", day: "2026-01-10" },
  ];
  // This yearly schedule differs from that of each new policy, so 2027-01-01 must not be kept.
  const balance = { policyId: "old", nextAccrualDate: "2027-01-01", policy: policy("yearly", "01-01") };
  expect(getLeaveNextAccrualDate(balance, leavePolicy, history, { hireDate: "2020-05-05" }, now).text).toBe(proposed);
});

// Counting from the change on 2026-02-02 would give 2027-10-14. The two policies are separate
// objects, so the schedules have to be compared by their properties.
it("keeps the next accrual date if the new policy has the same schedule, even if the balance has changed this year", () => {
  const yearly = policy("yearly", "10-14");
  const balance = { policyId: "old", nextAccrualDate: "2026-10-14", policy: policy("yearly", "10-14") };
  const history = [{ policyId: "old", day: "2026-02-02" }];
  expect(getLeaveNextAccrualDate(balance, yearly, history, { hireDate: "2020-05-05" }, today).date).toBe("2026-10-14");
});

it("accepts only accrual dates", () => {
  // All of February 2026, which starts on a Sunday. Its last day, the 28th, stands in for the
  // 31st. Days are compared as strings, hence the padding.
  const days = Array.from({ length: 28 }, (_, index) => `2026-02-${String(index + 1).padStart(2, "0")}`);
  const accrualDays = (leavePolicy: LeavePolicy) =>
    days.filter((day) => isAccrualDay(leavePolicy, day, "2020-02-07")).map((day) => Number(day.slice(8)));
  expect(accrualDays(policy("weekly", "0"))).toEqual([2, 9, 16, 23]);
  expect(accrualDays(policy("monthly", "31"))).toEqual([28]);
  expect(accrualDays(policy("monthly", null))).toEqual([7]);
  expect(accrualDays(policy("yearly", "02-03"))).toEqual([3]);
});
