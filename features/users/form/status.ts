import type { UserStatus } from "#common/records/user.ts";

/** What somebody is once a day to leave is chosen. A day ahead calls nobody back to work who is blocked or only invited. */
export function statusOnDismissal(isPast: boolean, now: UserStatus, stored: UserStatus = "active"): UserStatus {
  if (isPast) return "archived";
  if (now !== "archived") return now;
  return stored === "archived" ? "active" : stored;
}
