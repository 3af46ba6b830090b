import type { UserStatus } from "#common/records/user.ts";

/** Returns the status after a dismissal date was selected or removed. A future date does not activate blocked or invited employees. */
export function statusOnDismissal(day: "past" | "ahead" | "none", now: UserStatus, stored: UserStatus = "active"): UserStatus {
  if (day === "past") return "archived";
  if (now !== "archived") return now;
  return stored === "archived" && day === "ahead" ? "active" : stored;
}
