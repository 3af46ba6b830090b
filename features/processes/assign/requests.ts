import type { Id } from "#common/api.ts";
import { get } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";

export const { useRequests: useAssignRequests } = declareRequests("processes.assigning", {
  /** Returns the ids of all templates that were ever assigned to an employee, or of all employees to whom a template was ever assigned. */
  loadAssignedIds: async (filter: { userId: Id } | { processId: Id }) =>
    (await get<Id[]>(["processes", "assign", "taken"], { params: filter })).result,
});
