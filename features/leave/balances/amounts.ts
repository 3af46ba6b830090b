import type { LeaveAccrualHistoryEntry } from "#common/records/leaveAccrual.ts";
import { writeNumber } from "#core/i18n/numbers.ts";

/** Thirds of a day would fill the line. */
export const shortened = (days: number) => Math.round(days * 100) / 100;

/** "+3", "-2", "0" */
export const signed = (days: number) => `${days > 0 ? "+" : ""}${writeNumber(days)}`;

/** How a balance came to be: "10 - 2 =" */
export function changeSum({ prevBalance, change, balance }: LeaveAccrualHistoryEntry): string {
  const before = prevBalance || balance - change;
  return `${writeNumber(before)} ${balance > prevBalance ? "+" : "-"} ${writeNumber(Math.abs(change))} =`;
}
