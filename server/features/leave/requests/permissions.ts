/*
 * Decides who may read, create and list leave requests, partly as checks of a single record and
 * partly as SQL conditions for lists. `canReadRequest` and `readableRequests` express the same
 * rule in both forms, so a change to one needs the same change in the other. A condition that is
 * undefined means that the list is not restricted.
 */
import type { Id } from "#common/api.ts";
import { requestReadKeys } from "#common/permissions/leave.ts";
import type { LeaveRequest } from "#common/records/leaveRequest.ts";
import type { Context } from "../../../engine/context.ts";
import type { Sql } from "../../../engine/data/database.ts";
import type { Store } from "../../../engine/data/store.ts";
import type { Person } from "../../../engine/person.ts";

/**
 * Serves as a subquery and as the start of a longer query, so it must end in its WHERE clause.
 */
const requestsOfApprover = "SELECT requestId FROM leaveResponsibleUser WHERE responsibleUserId = ?";

/**
 * The status of the step does not matter, so approvers keep access after they have decided.
 */
export const isApprover = (store: Store, request: Id, { id }: Person): boolean =>
  store.first(`${requestsOfApprover} AND requestId = ?`, id, request) !== undefined;

/** Requests can be read by their employee and their approvers. */
export const canReadRequest = (person: Person, { id, userId }: Partial<LeaveRequest>, store: Store): boolean =>
  userId === person.id || person.canAny(requestReadKeys) || (id !== undefined && isApprover(store, id, person));

/** Employees can request leave for themselves. */
export const canRequestFor = (person: Person, { userId }: Partial<LeaveRequest>): boolean =>
  userId === person.id || person.can("leaves.requests.other.write");

/** Condition for the requests that `canReadRequest` permits. */
export const readableRequests = ({ person }: Context): Sql | undefined =>
  person.canAny(requestReadKeys)
    ? undefined
    : { sql: `leaveRequest.userId = ? OR leaveRequest.id IN (${requestsOfApprover})`, values: [person.id, person.id] };

/** Absences are visible to users who may see the employees. */
export const visibleAbsences = ({ person }: Context): Sql =>
  person.canAny([...requestReadKeys, "users.module.read"])
    ? { sql: "leaveRequest.status = 'approved'", values: [] }
    : { sql: "leaveRequest.status = 'approved' AND leaveRequest.userId = ?", values: [person.id] };

/** The requests shown in employee records. */
export function visibleRequests(context: Context): Sql | undefined {
  const readable = readableRequests(context);
  if (!readable || context.person.can("users.information.leaves.requests.other.read")) return undefined;
  const absences = visibleAbsences(context);
  // The parentheses keep the OR and AND inside each part together. The values follow the
  // placeholders: two for the readable requests, then one or none for the absences.
  return { sql: `(${readable.sql}) OR (${absences.sql})`, values: [...readable.values, ...absences.values] };
}
