/*
 * Builds the responses for three lists of leave requests: those a user may open, the absences for
 * the calendar, and the people absent today. The exported functions adapt the resource definition
 * with restrictions, filters or conditions and hand it to `responseWithPositions`, which runs the
 * query and builds the page. Filters and sorts are SQL fragments with separate values, so the
 * values must keep the order of the placeholders.
 */
import { leavePolicy, leavePolicyType } from "#common/records/leavePolicy.ts";
import type { leaveRequest } from "#common/records/leaveRequest.ts";
import { user } from "#common/records/user.ts";
import { dayOf } from "../../../engine/calendar.ts";
import type { Call } from "../../../engine/call.ts";
import type { Sort } from "../../../engine/data/order.ts";
import { ResponseBuilder } from "../../../engine/data/responseBuilder.ts";
import { linkedTo, oneOf, type Filter } from "../../../engine/filters.ts";
import { listResponse, listFor } from "../../../engine/records.ts";
import type { Resource } from "../../../engine/resource.ts";
import { searchNames } from "../../../engine/searchNames.ts";
import { byEmployeeName } from "../../people/public.ts";
import { addPositions, worksHereSql } from "../../users/public.ts";
import { isAbsentDuring } from "../absences.ts";
import { visibleAbsences, readableRequests } from "./permissions.ts";

type Requests = Resource<typeof leaveRequest>;

/**
 * A request stores only its policy, so the type is looked up through the policy to sort by it.
 */
const byType: Sort = {
  of: "policyId",
  value: () => ({
    sql: `SELECT leavePolicyType.name_key FROM leavePolicy JOIN leavePolicyType ON leavePolicyType.id = leavePolicy.typeId
      WHERE leavePolicy.id = leaveRequest.policyId`,
    values: [],
  }),
};

export const requestSorts: Requests["sorts"] = {
  user: [byEmployeeName("leaveRequest")],
  policy: [byType],
  status: ["status"],
  dates: ["startDate", "endDate"],
  updatedAt: ["updatedAt"],
};

const ofTypes: Filter = {
  of: ["policyId"],
  // The ids are bound as one JSON array, so a single placeholder serves a list of any length.
  where: (typeIds) => ({
    sql: "policyId IN (SELECT id FROM leavePolicy WHERE typeId IN (SELECT value FROM json_each(?)))",
    values: [JSON.stringify(typeIds)],
  }),
};

/** Selects requests that overlap a period; without an end date, a single day. `isAbsentDuring` explains the sign "+". */
const overlapping: Filter = {
  of: ["startDate", "endDate"],
  // Both ends count. A request from 3 to 5 May matches the single day 5 May, as its end is not
  // before that day and its start is not after it.
  where: ([first = "", last = first]) => ({ sql: "endDate >= ? AND +startDate <= ?", values: [first, last] }),
};

const ownRequests: Filter = {
  of: ["userId"],
  // Values other than "true" give no condition, so the list is not narrowed.
  where: ([isRequested], { person }) => (isRequested === "true" ? { sql: "userId = ?", values: [person.id] } : undefined),
};

const ofApprovers = linkedTo("responsibleUsers.responsibleUser");
/** Filters by approver. Users who can approve on behalf of others also find requests without an approver under their own name. */
const toDecide: Filter = {
  ...ofApprovers,
  where(userIds, context, record) {
    const found = ofApprovers.where(userIds, context, record);
    const { person } = context;
    if (!found || !userIds.includes(person.id) || !person.can("leaves.requests.other.approve")) return found;
    const unassigned = "SELECT requestId FROM leaveResponsibleUser WHERE responsibleUserId IS NULL AND status = 'pending'";
    // The added part has no placeholders, so the values in `found` still fit. The request's own
    // status is checked too, because a rejection by one approver can leave other steps pending.
    return { ...found, sql: `(${found.sql}) OR (leaveRequest.status = 'pending' AND leaveRequest.id IN (${unassigned}))` };
  },
};

/** Responds with a page of the requests that the user may open. */
export function requestsResponse(call: Call, { toPublic: _, visible: __, ...kind }: Requests) {
  // The restriction and the filters given here replace those of the resource, while its remaining
  // settings are kept.
  const listed: Requests = {
    ...kind,
    restrict: readableRequests,
    filters: {
      userIds: oneOf("userId"),
      responsibleIds: toDecide,
      policyTypeIds: ofTypes,
      status: oneOf("status"),
      // "startDate" and "endDate" limit a period, which the requests have to overlap.
      startDate: { of: ["endDate"], where: ([day = ""]) => ({ sql: "endDate >= ?", values: [day] }) },
      endDate: { of: ["startDate"], where: ([day = ""]) => ({ sql: "startDate <= ?", values: [day] }) },
    },
  };
  // Lets the search reach the leave type, which a request refers to only through its policy.
  const type = { through: leavePolicy, property: "typeId", to: leavePolicyType };
  return responseWithPositions(call, listed, searchNames(call, { userId: user, policyId: type }));
}

/** Absences of former employees are not shown, even if they were approved. */
const ofStaff = { sql: `EXISTS (SELECT 1 FROM user WHERE user.id = leaveRequest.userId AND ${worksHereSql()})`, values: [] };

/** Responds with absences for the calendar. */
export const absencesResponse = (call: Call, kind: Requests) =>
  responseWithPositions(
    call,
    { ...kind, restrict: visibleAbsences, filters: { todayAbsentDate: overlapping, itSelf: ownRequests } },
    { conditions: [ofStaff] },
  );

/** Everybody may see who is absent today. */
export function absentTodayResponse(call: Call, { visible: _, ...kind }: Requests) {
  const today = dayOf(call.store, call.now);
  // The same day is bound twice, as the first and the last day of a period of one day.
  const absent = { sql: isAbsentDuring, values: [today, today] };
  return responseWithPositions(call, kind, { conditions: [absent, ofStaff], orderBy: byEmployeeName("leaveRequest") }, ["user"]);
}

/**
 * Additional links are appended to the resource's own `included`, not put in their place. The
 * positions go into the same builder that `listResponse` has used.
 */
function responseWithPositions(call: Call, kind: Requests, overrides?: Parameters<typeof listFor>[2], included: string[] = []) {
  const builder = new ResponseBuilder(call);
  const found = listFor(call, kind, overrides);
  const response = listResponse(call, { ...kind, included: [...(kind.included ?? []), ...included] }, found, builder);
  addPositions(call, builder);
  return response;
}
