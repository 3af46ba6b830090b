import type { UserStatus } from "#common/records/user.ts";

/** Returns the status after a dismissal date was selected or removed. A future date does not activate blocked or invited employees. */
export function statusOnDismissal(timing: "past" | "ahead" | "none", current: UserStatus, stored: UserStatus = "active"): UserStatus {
  if (timing === "past") return "archived";
  if (current !== "archived") return current;
  return stored === "archived" && timing === "ahead" ? "active" : stored;
}
