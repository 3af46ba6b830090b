import type { LeaveAccrualHistoryEntry } from "#common/records/leaveAccrual.ts";

/** Thirds of a day would fill the line. */
export const shortened = (days: number) => Math.round(days * 100) / 100;

/** "+3", "-2", "0" */
export const signed = (days: number, language: string) => `${days > 0 ? "+" : ""}${days.toLocaleString(language)}`;

/** How a balance came to be: "10 - 2 =" */
export function changeSum({ prevBalance, change, balance }: LeaveAccrualHistoryEntry, language: string): string {
  const before = prevBalance || balance - change;
  return `${before.toLocaleString(language)} ${balance > prevBalance ? "+" : "-"} ${Math.abs(change).toLocaleString(language)} =`;
}
