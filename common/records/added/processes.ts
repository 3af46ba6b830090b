import { extend, many } from "../../record.ts";
import { user } from "../user.ts";

/** The processes that run for somebody, and the steps that wait for them. */
export const userProcesses = extend(user, {
  assignedProcesses: many("processAssign", "userId", "-createdAt"),
  treadResponsible: many("processAssignTreadResponsible", "userId", "-createdAt"),
});

declare module "../../record.ts" {
  interface Extensions {
    userProcesses: typeof userProcesses;
  }
}
