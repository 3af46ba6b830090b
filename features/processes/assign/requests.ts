import type { Id } from "#common/api.ts";
import { get } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";

export const { useRequests: useAssignRequests } = declareRequests("processes.assigning", {
  /** Returns the ids of all templates that an employee has or had, or of all employees who have or had a template. */
  loadAssignedIds: async (filter: { userId: Id } | { processId: Id }) =>
    (await get<Id[]>(["processes", "assign", "taken"], { params: filter })).result,
});
