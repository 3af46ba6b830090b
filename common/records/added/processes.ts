import { extend, link, many } from "../../record.ts";
import { comment } from "../comment.ts";
import { user } from "../user.ts";

/** Processes of an employee, and the steps that they are responsible for. */
export const userProcesses = extend(user, {
  assignedProcesses: many("processAssign", "userId", "-createdAt"),
  treadResponsible: many("processAssignTreadResponsible", "userId", "-createdAt"),
});
/** Comments on steps of active processes. */
export const commentStep = extend(comment, { processStepId: link("processAssignTread", { owner: true }) });

declare module "../../record.ts" {
  interface Extensions {
    userProcesses: typeof userProcesses;
    commentStep: typeof commentStep;
  }
}
