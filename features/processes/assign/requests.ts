import type { Id } from "#common/api.ts";
import { get } from "#core/requests/ask.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";

export const { useRequests: useAssignRequests } = declareRequests("processes.assigning", {
  /** All that was ever assigned to somebody, or of a template, as far as the viewer may know. */
  known: async (params: { userIds: Id } | { processIds: Id }) =>
    Object.values((await get<Id[]>(["processes", "assign"], { params })).entities.processAssign ?? {}),
});
