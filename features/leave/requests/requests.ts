import type { Id } from "#common/api.ts";
import type { LeaveSpan } from "#common/leaveDays.ts";
import { get, patch } from "#core/requests/ask.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { leaveRequests } from "../store.ts";

/** When somebody works. */
export type Work = Pick<LeaveSpan, "timetable" | "holidays">;
type Decision = { id: Id; status: "approved" | "rejected"; responsibleUserId?: Id | null };

/** The reply has all that the pages of requests show. */
const params = { relations: leaveRequests.store.relations.item };

export const { useRequests: useLeaveDecisions } = declareRequests(
  "leave.decisions",
  {
    /** For somebody, for the steps that have nobody (null), or for all who are asked. */
    decide: ({ id, ...decision }: Decision) => patch(["leave", "request", "approve", id], decision, { params }),
    cancel: (id: Id) => patch(["leave", "request", id], { status: "canceled" }, { params }),
  },
  // the worker of the requests has the words
  { tells: { cancel: (_, id) => id }, tell: (response) => leaveRequests.store.item.actions.touchResponse(asUpdate(response)) },
);

const asUpdate = <R extends { type: string; data?: unknown }>(response: R): R =>
  response.type === "success" ? { ...response, data: { ...(response.data as object), name: "update" } } : response;

export const { useRequests: useLeaveBases } = declareRequests("leave.bases", {
  /** What somebody can ask for, and what it would take. */
  async load(userId: Id) {
    const [balances, work] = await Promise.all([
      get<Id[]>(["leave", "accruals"], { params: { user: userId } }),
      get<Work>(["leave", "request", "workdays", userId]),
    ]);
    return { entities: balances.entities, balances: balances.result, work: work.result };
  },
});
