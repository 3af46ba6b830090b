import type { UserStatus } from "#common/records/user.ts";

/**
 * What somebody is once a day to leave is chosen or taken back. A day ahead calls nobody back to work who is blocked or
 * only invited.
 */
export function statusOnDismissal(day: "past" | "ahead" | "none", now: UserStatus, stored: UserStatus = "active"): UserStatus {
  if (day === "past") return "archived";
  if (now !== "archived") return now;
  return stored === "archived" && day === "ahead" ? "active" : stored;
}
