import type { Id } from "#common/api.ts";
import type { LeaveSpan } from "#common/leaveDays.ts";
import { get, patch } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { leaveRequests } from "../store.ts";

/** An employee's working hours and holidays. */
export type Work = Pick<LeaveSpan, "timetable" | "holidays">;
type Decision = { id: Id; status: "approved" | "rejected"; responsibleUserId?: Id | null };

/** Requests everything that the pages of leave requests show, since the response updates them. */
const params = { relations: leaveRequests.store.relations.item };

export const { useRequests: useLeaveDecisions } = declareRequests(
  "leave.decisions",
  {
    /** Decides for one approver, for the steps without an approver (null), or for all steps (undefined). */
    decide: ({ id, ...decision }: Decision) => patch(["leave", "request", "approve", id], decision, { params }),
    cancel: (id: Id) => patch(["leave", "request", id], { status: "canceled" }, { params }),
  },
  // the worker of the requests shows the messages, with the type and days of the request in place of its id
  {
    successMessages: { cancel: (_, id) => id },
    showMessage: (response) => leaveRequests.store.item.actions.touchResponse(asUpdate(response)),
  },
);

/** Names a decision "update", so that the worker reports it like an edited request. */
const asUpdate = <R extends { type: string; data?: unknown }>(response: R): R =>
  response.type === "success" ? { ...response, data: { ...(response.data as object), name: "update" } } : response;

export const { useRequests: useEmployeeLeaveOperations } = declareRequests("leave.bases", {
  /** Loads an employee's balances, and the working hours from which the days of a request are calculated. */
  async load(userId: Id) {
    const [balances, work] = await Promise.all([
      get<Id[]>(["leave", "accruals"], { params: { user: userId } }),
      get<Work>(["leave", "request", "workdays", userId]),
    ]);
    return { entities: balances.entities, balances: balances.result, work: work.result };
  },
});
