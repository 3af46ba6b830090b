import type { LeaveAccrualHistoryEntry } from "#common/records/leaveAccrual.ts";
import { formatNumber } from "#core/i18n/numbers.ts";
import { roundToHundredths } from "#core/lib/numbers.ts";

/** Formats a balance in the same way everywhere. */
export const writeDays = (days: number) => formatNumber(roundToHundredths(days));

/** "+3", "-2", "0" */
export const signed = (days: number) => `${days > 0 ? "+" : ""}${writeDays(days)}`;

/** Formats the calculation of a balance: "10 - 2 =" */
export function changeSum({ prevBalance, change, balance }: LeaveAccrualHistoryEntry): string {
  const before = prevBalance || balance - change;
  return `${writeDays(before)} ${balance > prevBalance ? "+" : "-"} ${writeDays(Math.abs(change))} =`;
}
