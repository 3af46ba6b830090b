import { extend, link, many } from "../../record.ts";
import { comment } from "../comment.ts";
import { user } from "../user.ts";

/** The processes that run for somebody, and the steps that wait for them. */
export const userProcesses = extend(user, {
  assignedProcesses: many("processAssign", "userId", "-createdAt"),
  treadResponsible: many("processAssignTreadResponsible", "userId", "-createdAt"),
});
/** What is said beside a step of a running process. */
export const commentStep = extend(comment, { processStepId: link("processAssignTread", { owner: true }) });

declare module "../../record.ts" {
  interface Extensions {
    userProcesses: typeof userProcesses;
    commentStep: typeof commentStep;
  }
}
