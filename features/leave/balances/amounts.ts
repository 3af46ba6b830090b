import type { LeaveAccrualHistoryEntry } from "#common/records/leaveBalance.ts";
import { formatNumber } from "#core/i18n/numbers.ts";
import { roundToHundredths } from "#core/lib/numbers.ts";

/** Formats a number of days with up to two decimals. */
export const writeDays = (days: number) => formatNumber(roundToHundredths(days));

/** Formats a change of a balance: "+3", "-2" or "0". */
export const signed = (days: number) => `${days > 0 ? "+" : ""}${writeDays(days)}`;

/**
 * Formats the calculation of a balance: "10 - 2 =". Calculates a missing previous balance from the change. The sign follows from the balances,
 * since the change can be unsigned.
 */
export function changeSum({ prevBalance, change, balance }: LeaveAccrualHistoryEntry): string {
  const before = prevBalance || balance - change;
  return `${writeDays(before)} ${balance > prevBalance ? "+" : "-"} ${writeDays(Math.abs(change))} =`;
}
