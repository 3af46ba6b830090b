import type { Id } from "#common/api.ts";
import { opensRequests } from "#common/permissions/leave.ts";
import type { LeaveRequest } from "#common/records/leaveRequest.ts";
import type { Context } from "../../../engine/context.ts";
import type { Sql } from "../../../engine/data/database.ts";
import type { Store } from "../../../engine/data/store.ts";
import type { Person } from "../../../engine/person.ts";

const approver = "SELECT requestId FROM leaveResponsibleUser WHERE responsibleUserId = ?";

export const isApprover = (store: Store, request: Id, { id }: Person): boolean =>
  store.first(`${approver} AND requestId = ?`, id, request) !== undefined;

/** Requests can be read by their employee and their approvers. */
export const canReadRequest = (person: Person, { id, userId }: Partial<LeaveRequest>, store: Store): boolean =>
  userId === person.id || person.canAny(opensRequests) || (id !== undefined && isApprover(store, id, person));

/** Employees can request leave for themselves. */
export const canAskFor = (person: Person, { userId }: Partial<LeaveRequest>): boolean =>
  userId === person.id || person.can("leaves.requests.other.write");

/** Does the same as `canReadRequest` for a whole list. */
export const openRequests = ({ person }: Context): Sql | undefined =>
  person.canAny(opensRequests)
    ? undefined
    : { sql: `leaveRequest.userId = ? OR leaveRequest.id IN (${approver})`, values: [person.id, person.id] };

/** Absences are visible to users who may see the employees. */
export const visibleAbsences = ({ person }: Context): Sql =>
  person.canAny([...opensRequests, "users.module.read"])
    ? { sql: "leaveRequest.status = 'approved'", values: [] }
    : { sql: "leaveRequest.status = 'approved' AND leaveRequest.userId = ?", values: [person.id] };

/** The requests shown in employee records. */
export function visibleRequests(context: Context): Sql | undefined {
  const open = openRequests(context);
  if (!open || context.person.can("users.information.leaves.requests.other.read")) return undefined;
  const known = visibleAbsences(context);
  return { sql: `(${open.sql}) OR (${known.sql})`, values: [...open.values, ...known.values] };
}
