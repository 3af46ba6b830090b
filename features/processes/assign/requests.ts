import type { Id } from "#common/api.ts";
import { get } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";

type Assignment = { userId: Id | null; processId: Id | null };

export const { useRequests: useAssignRequests } = declareRequests("processes.assigning", {
  /** Returns the ids of all templates that were ever assigned to an employee, or of all employees to whom a template was ever assigned. */
  async loadAssignedIds({ userId, processId }: { userId?: Id; processId?: Id }) {
    const { entities } = processId
      ? await get(["processes", processId], { params: { relations: ["assigned"] } })
      : await get(["users", "common", userId!], { params: { relations: ["processes"] } });
    const assignments = Object.values(entities.processAssign ?? {}) as Assignment[];
    return assignments.flatMap((assignment) => assignment[processId ? "userId" : "processId"] ?? []);
  },
});
