/*
 * Brings the period settings of a leave policy into a consistent form and refuses incomplete ones.
 * `withoutInapplicableSettings` must run first, and the parameter type of `checkPeriods` asks for
 * its result. Otherwise a leftover day that no longer matters could cause an error.
 */
import { canCountFromHireDate } from "#common/leavePolicies.ts";
import { isPeriodDay } from "#common/periods.ts";
import type { LeavePolicy } from "#common/records/leavePolicy.ts";
import { invalidFields } from "../../engine/httpError.ts";

/**
 * Spread over a policy without a renewal period, so that no part of an earlier renewal remains.
 */
const noRenewal = {
  transferPeriodMetric: null,
  transferPeriodRange: null,
  transferPeriodDetail: null,
  transferFromHireDate: false,
  transferAction: null,
  transferRounding: null,
  transferRoundStep: null,
  transferActionValue: null,
  transferActionLimit: null,
};

/** Clears settings that have no effect, such as the length of a delay without a delay. Forms may still send them. */
export function withoutInapplicableSettings(policy: LeavePolicy) {
  const { accrualPeriodMetric, firstAccrualCondition, delayPeriodMetric, delayRange, transferPeriodMetric } = policy;
  const fromHireDate = policy.fromHireDate && canCountFromHireDate(accrualPeriodMetric);
  const transferFromHireDate = policy.transferFromHireDate && canCountFromHireDate(transferPeriodMetric);
  // A delay without a length becomes 1 period, while a length of 0 stays 0 because `??` replaces
  // only null and undefined.
  const isDelayed = firstAccrualCondition === "with_delay";
  return {
    accrualPeriodMetric,
    fromHireDate,
    accrualPeriodDetail: fromHireDate || accrualPeriodMetric === "daily" ? null : policy.accrualPeriodDetail,
    delayPeriodMetric: isDelayed ? delayPeriodMetric : null,
    delayRange: isDelayed ? (delayRange ?? 1) : null,
    ...(transferPeriodMetric
      ? {
          transferPeriodMetric,
          transferFromHireDate,
          transferPeriodDetail: transferFromHireDate || transferPeriodMetric === "daily" ? null : policy.transferPeriodDetail,
        }
      : noRenewal),
  };
}

/** Checks that dates exist and periods are complete. */
export function checkPeriods(policy: ReturnType<typeof withoutInapplicableSettings>): void {
  const periods = [
    ["accrualPeriodDetail", policy.accrualPeriodMetric, policy.accrualPeriodDetail, policy.fromHireDate],
    ["transferPeriodDetail", policy.transferPeriodMetric, policy.transferPeriodDetail, policy.transferFromHireDate],
  ] as const;
  for (const [property, metric, day, fromHireDate] of periods) {
    // These periods need no day: there is none, it is daily, or the date of hire decides.
    if (!metric || metric === "daily" || fromHireDate) continue;
    // A missing day is reported as "required", and one that doesn't fit the metric as "day". The
    // first error ends the check.
    if (!day) throw invalidFields({ [property]: "required" });
    if (!isPeriodDay(metric, day)) throw invalidFields({ [property]: "day" });
  }
}
