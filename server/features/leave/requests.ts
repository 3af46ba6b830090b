/*
 * Serves leave requests: lists, the calendar, widgets for absent people, and the creation,
 * approval and cancelling of a request. The `requests` resource defines how a new request is read,
 * checked, submitted and announced, while `decide` and `cancel` handle later changes. Routes for a
 * single request all answer through `requestResponse`, which adds the current balance. The feature
 * also reacts when people leave or return, and a job covers requests that were open before that.
 */
import { userLeaveRequests } from "#common/records/added/leave.ts";
import type { Id } from "#common/api.ts";
import { leaveBalance } from "#common/records/leaveBalance.ts";
import { leaveRequest, leaveResponsibleUser } from "#common/records/leaveRequest.ts";
import { dayOf } from "../../engine/calendar.ts";
import { userRoute, type Call } from "../../engine/call.ts";
import { pick } from "../../engine/data/kind.ts";
import { load, loadVisible } from "../../engine/data/load.ts";
import { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import type { Feature } from "../../engine/feature.ts";
import { getVisible } from "../../engine/records.ts";
import { forbidden } from "../../engine/httpError.ts";
import type { Resource } from "../../engine/resource.ts";
import { withAliases } from "../../engine/fieldAliases.ts";
import { create } from "../../engine/writing.ts";
import { addPositions } from "../users/public.ts";
import { balanceKind } from "./balances.ts";
import { currentBalanceOf } from "./changeBalance.ts";
import { submitRequest } from "./requests/requestStatus.ts";
import { cancel, decide } from "./requests/decide.ts";
import { checkRequest } from "./requests/checkRequest.ts";
import { releaseOldRequestsJob, releaseRequests, restoreRequests } from "./requests/leaving.ts";
import { absencesResponse, absentTodayResponse, requestsResponse, requestSorts } from "./requests/lists.ts";
import { broadcastRequest, notifyRequested } from "./requests/notifications.ts";
import { canRequestFor, canReadRequest, visibleRequests } from "./requests/permissions.ts";
import { leaveSettings } from "./settings.ts";

/**
 * Only these properties are taken from a body. The status is not among them, so a form cannot
 * approve its own request.
 */
const formProperties = ["userId", "policyId", "startDate", "endDate", "value", "note", "hasRuleViolations"];
/** Properties for users who can know that a person is absent and under which policy, but not the note or whether rules are broken. */
const publicProperties = ["id", "userId", "policyId", "status", "startDate", "endDate", "daysCount", "value", "createdAt", "updatedAt"];

/**
 * `event` is off because `beforeCommit` sends the messages itself.
 */
const requests: Resource<typeof leaveRequest> = {
  record: leaveRequest,
  read: canReadRequest,
  write: canRequestFor,
  visible: visibleRequests,
  toPublic: (row) => pick(row, publicProperties),
  included: ["policy"],
  // Approvers are only included on request.
  requestNames: { responsibleUsers: "responsibleUsers" },
  indexes: [["userId"], ["policyId"], ["status", "endDate"]],
  sorts: requestSorts,
  event: false,
  // Without a user, or with an empty one, the request is for the person who sends it. `userId`
  // stands after the picked properties so that it replaces theirs.
  readBody: (body, { person }) => ({ ...pick(body, formProperties), userId: body.userId || person.id }),
  check(call, { values }) {
    // What `checkRequest` returns is written into the values to be stored, over those that were
    // sent.
    Object.assign(values, checkRequest(call, values as Parameters<typeof checkRequest>[1]));
  },
  // The day is that of `dayOf`, not the server's own date, which can differ around midnight.
  inTransaction: ({ store, person, now }, { id }) => submitRequest(store, id, { by: person.id, day: dayOf(store, now) }),
  beforeCommit(call, { id }) {
    // Read from the store by id, so that the messages describe the request as stored and not as
    // sent.
    const request = call.store.get(leaveRequest, id)!;
    broadcastRequest(call, request);
    notifyRequested(call, request);
  },
};

/** Responds with one request and its balance, so that open pages update the number of days. */
function requestResponse(call: Call, id: Id) {
  const { store } = call;
  const response = new ResponseBuilder(call);
  const [request] = load(call, requests, [id]);
  const { accrualId } = request!;
  response.add(requests, [request!], call.query.names("relations"));
  // A request without a balance adds none. Otherwise the balance may have been replaced since, and
  // the chain of successors is followed to its end: if A passed its days to B and B to C, the
  // response contains C.
  if (accrualId)
    response.add(balanceKind, loadVisible(call, balanceKind, [currentBalanceOf(store, store.get(leaveBalance, accrualId)!).id]));
  addPositions(call, response);
  return response.envelope(id);
}

const path = "/leave/request";

/**
 * `create`, `decide` and `cancel` run before `requestResponse`, as they are its arguments, and
 * return the id. The request is therefore loaded after the change, and the response shows its new
 * state.
 */
export const leaveRequests: Feature = {
  kinds: [requests, { record: leaveResponsibleUser, included: ["responsibleUser", "setStatusUser"], indexes: [["requestId"]] }],
  extensions: [{ extension: userLeaveRequests }],
  settings: leaveSettings,
  on: { personLeaves: releaseRequests, personReturns: restoreRequests },
  // hands over open requests whose approvers left before this happened at once
  jobs: { "leave.release": releaseOldRequestsJob },
  routes: [
    // The list of requests has pages. The calendar loads all absences of a period.
    userRoute("GET", path, (call) => (call.query.text("page") ? requestsResponse(call, requests) : absencesResponse(call, requests))),
    userRoute("GET", `${path}/widgets/absent/:id`, (call) => absentTodayResponse(call, requests)),
    userRoute("GET", `${path}/widgets/absent-preview`, (call) => absentTodayResponse(call, requests)),
    userRoute("GET", `${path}/:id`, (call) => {
      const request = getVisible(call, requests, call.params.id!);
      // `getVisible` also permits requests of which the user can only read the public properties.
      if (!canReadRequest(call.person, request, call.store)) throw forbidden();
      return requestResponse(call, request.id);
    }),
    userRoute(
      "POST",
      path,
      withAliases({ leavePolicyId: "policyId" }, (call) => requestResponse(call, create(call, requests))),
    ),
    userRoute("PATCH", `${path}/approve/:id`, (call) => requestResponse(call, decide(call))),
    userRoute("PATCH", `${path}/:id`, (call) => requestResponse(call, cancel(call))),
  ],
};
