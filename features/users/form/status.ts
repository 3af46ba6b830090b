import type { User, UserStatus } from "#common/records/user.ts";
import type { DateValue } from "#core/dates/dateTime.ts";

/** When an employee leaves. "ahead" includes today, the last working day, and "none" means that there is no date. */
type Timing = "past" | "ahead" | "none";

export function timingOf(dismissalDate: string | null | undefined, today: string): Timing {
  if (!dismissalDate) return "none";
  return dismissalDate < today ? "past" : "ahead";
}

/** Returns the status after a dismissal date was selected or removed. `current` is the status in the form, `stored` the saved one. */
export function statusOnDismissal(timing: Timing, current: UserStatus, stored: UserStatus = "active"): UserStatus {
  if (timing === "past") return "archived";
  if (current !== "archived") return current;
  // dismissed employees work again until the new date
  if (stored === "archived" && timing === "ahead") return "active";
  return stored;
}

/**
 * Returns the dismissal date after a status was selected. Only dismissed employees keep the date in the form, but selecting the saved status
 * again also restores the saved date.
 */
export function dismissalDateOn(selected: UserStatus, current: DateValue, saved: Pick<User, "status" | "dismissalDate">): DateValue {
  if (selected === saved.status) return saved.dismissalDate;
  return selected === "archived" ? current : null;
}
