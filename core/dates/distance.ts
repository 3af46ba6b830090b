import type { DateTime } from "luxon";

type Unit = "days" | "hours" | "minutes";
type Translate = (key: string, values: { count: number }) => string;

/** Formats a duration in days, or in hours if it is shorter than a day, or in minutes if it is shorter than an hour. @public */
export function formatTimeDistance(a: DateTime, b: DateTime, translate?: Translate, units: Unit[] = ["days", "hours", "minutes"]): string {
  const distance = a.diff(b, units);
  const amount = (unit: Unit) => Math.abs(distance.get(unit));
  const unit = (["days", "hours"] as const).find((larger) => amount(larger) >= 1) ?? "minutes";
  const count = Math.round(amount(unit));
  return translate ? translate(`core:components.dateTime.${unit}`, { count }) : `${count} ${unit}`;
}
