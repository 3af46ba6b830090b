import type { Id } from "#common/api.ts";
import type { LeaveSpan } from "#common/leaveDays.ts";
import { mergeRecords } from "#core/requests/allPages.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { get, patch, type Path } from "#core/requests/requests.ts";
import { changeParams, withSavedRelations } from "#core/requests/savedRelations.ts";
import { getPolicies } from "../policies/getPolicies.ts";
import { leaveRequests } from "../store.ts";

/** An employee's working hours and holidays. */
export type Work = Pick<LeaveSpan, "timetable" | "holidays">;
type Decision = { id: Id; status: "approved" | "rejected"; responsibleUserId?: Id | null };

/** Sends a change of a request. The response contains everything that the pages of requests show. */
async function change(path: Path, id: Id, body: object) {
  const relations = leaveRequests.store.relations.item;
  return withSavedRelations(await patch(path, body, { params: changeParams({ relations }) }), ["leave", "request", id], relations);
}

export const { useRequests: useLeaveDecisions } = declareRequests(
  "leave.decisions",
  {
    /** Decides for one approver, for the steps without an approver (null), or for all steps (undefined). */
    decide: ({ id, ...decision }: Decision) => change(["leave", "request", "approve", id], id, decision),
    cancel: (id: Id) => change(["leave", "request", id], id, { status: "canceled" }),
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

/** Relations with the working hours of an employee, from which the days of a request are calculated. */
const work = ["location", "timetable"];

async function getOwnBalances() {
  const { entities, result } = await get(["profile"], { params: { relations: [...work, "leave_accruals"] } });
  const { leaveAccruals } = entities.profile![result] as { leaveAccruals?: Id[] | null };
  return { entities, result: leaveAccruals ?? [] };
}

async function getBalancesOf(userId: Id) {
  const [employee, balances] = await Promise.all([
    get(["users", "common", userId], { params: { relations: work } }),
    get<Id[]>(["leave", "accruals"], { params: { user: userId, relations: ["policy", "user"] } }),
  ]);
  return { entities: mergeRecords(employee.entities, balances.entities), result: balances.result };
}

export const { useRequests: useEmployeeLeaveOperations } = declareRequests("leave.bases", {
  /** Loads an employee with the balances. */
  async load({ userId, isOwn }: { userId: Id; isOwn: boolean }) {
    const { entities, result } = await (isOwn ? getOwnBalances() : getBalancesOf(userId));
    // not every server includes the rules of policies with balances
    const lacksRules = Object.values(entities.leavePolicy ?? {}).some(({ rules }) => !rules);
    return { entities: lacksRules ? mergeRecords(entities, (await getPolicies()).entities) : entities, result };
  },
});
