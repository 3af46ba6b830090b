/*
 * Gives users their leave balances and requests, both found through the `userId` of those records.
 */
import { extend, many } from "../../record.ts";
import { user } from "../user.ts";

/** Leave balances of an employee, one per policy. */
export const userLeaveAccruals = extend(user, { leaveAccruals: many("leavePolicyAssign", "userId") }, ["leaveAccruals.policy.type"]);
/**
 * The minus sign sorts by descending creation time, so the newest request comes first.
 */
export const userLeaveRequests = extend(user, { leaveRequests: many("leaveRequest", "userId", "-createdAt") }, [
  "leaveRequests.policy.type",
]);

declare module "../../record.ts" {
  interface Extensions {
    userLeaveAccruals: typeof userLeaveAccruals;
    userLeaveRequests: typeof userLeaveRequests;
  }
}
