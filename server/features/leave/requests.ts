import { userLeaveRequests } from "#common/records/added/leave.ts";
import type { Id } from "#common/api.ts";
import { leavePolicyAssign } from "#common/records/leaveAccrual.ts";
import { leaveRequest, leaveResponsibleUser } from "#common/records/leaveRequest.ts";
import { user } from "#common/records/user.ts";
import { dayOf } from "../../engine/calendar.ts";
import { signedIn, type Call } from "../../engine/call.ts";
import { pick } from "../../engine/data/kind.ts";
import { load, loadVisible } from "../../engine/data/load.ts";
import { ResponseBuilder } from "../../engine/data/reply.ts";
import type { Feature } from "../../engine/feature.ts";
import { existing } from "../../engine/records.ts";
import { forbidden, notFound } from "../../engine/refusal.ts";
import type { Resource } from "../../engine/resource.ts";
import { withAliases } from "../../engine/words.ts";
import { create } from "../../engine/writing.ts";
import { addPositions } from "../users/public.ts";
import { balanceKind } from "./balances.ts";
import { balanceNow } from "./booking.ts";
import { submitRequest } from "./requests/booked.ts";
import { cancel, decide } from "./requests/decide.ts";
import { checkRequest, workOf } from "./requests/judge.ts";
import { releaseLeft, releaseRequests, takeBackRequests } from "./requests/leaving.ts";
import { answerAbsences, answerAbsentToday, answerRequests, requestSorts } from "./requests/lists.ts";
import { broadcastRequest, notifyRequested } from "./requests/news.ts";
import { canAskFor, canReadRequest, visibleRequests } from "./requests/permissions.ts";
import { leaveSettings } from "./settings.ts";

const asked = ["userId", "policyId", "startDate", "endDate", "value", "note", "hasRuleViolations"];
/** More users may know that a person is absent than why, or whether the rules allow it. */
const known = ["id", "userId", "policyId", "status", "startDate", "endDate", "daysCount", "value", "createdAt", "updatedAt"];

const requests: Resource<typeof leaveRequest> = {
  record: leaveRequest,
  read: canReadRequest,
  write: canAskFor,
  visible: visibleRequests,
  reduce: (row) => pick(row, known),
  brings: ["policy"],
  asked: { responsibleUsers: "responsibleUsers" },
  indexes: [["userId"], ["policyId"], ["status", "endDate"]],
  sorts: requestSorts,
  event: false,
  readBody: (body, { person }) => ({ ...pick(body, asked), userId: body.userId || person.id }),
  check: (call, { values }) => void Object.assign(values, checkRequest(call, values as Parameters<typeof checkRequest>[1])),
  alongside: ({ store, person, now }, { id }) => submitRequest(store, id, { by: person.id, day: dayOf(store, now) }),
  afterwards(call, { id }) {
    const request = call.store.get(leaveRequest, id)!;
    broadcastRequest(call, request);
    notifyRequested(call, request);
  },
};

/** Responds with one request and its balance, so that open pages update the number of days. */
function answerRequest(call: Call, id: Id) {
  const { store } = call;
  const reply = new ResponseBuilder(call);
  const [request] = load(call, requests, [id]);
  const { accrualId } = request!;
  reply.add(requests, [request!], call.query.names("relations"));
  if (accrualId) reply.add(balanceKind, loadVisible(call, balanceKind, [balanceNow(store, store.get(leavePolicyAssign, accrualId)!).id]));
  addPositions(call, reply);
  return reply.envelope(id);
}

const path = "/leave/request";

export const leaveRequests: Feature = {
  kinds: [requests, { record: leaveResponsibleUser, brings: ["responsibleUser", "setStatusUser"], indexes: [["requestId"]] }],
  extensions: [{ adds: userLeaveRequests }],
  settings: leaveSettings,
  on: { personLeaves: releaseRequests, personReturns: takeBackRequests },
  jobs: { "leave.release": releaseLeft },
  routes: [
    signedIn("GET", path, (call) => (call.query.text("page") ? answerRequests : answerAbsences)(call, requests)),
    signedIn("GET", `${path}/widgets/absent/:id`, (call) => answerAbsentToday(call, requests)),
    signedIn("GET", `${path}/widgets/absent-preview`, (call) => answerAbsentToday(call, requests)),
    signedIn("GET", `${path}/workdays/:id`, ({ person, store, params }) => {
      const employee = store.get(user, params.id!);
      if (!canAskFor(person, { userId: params.id! })) throw forbidden();
      if (!employee) throw notFound();
      return { data: workOf(store, employee) };
    }),
    signedIn("GET", `${path}/:id`, (call) => {
      const request = existing(call, requests, call.params.id!);
      if (!canReadRequest(call.person, request, call.store)) throw forbidden();
      return answerRequest(call, request.id);
    }),
    signedIn(
      "POST",
      path,
      withAliases({ leavePolicyId: "policyId" }, (call) => answerRequest(call, create(call, requests))),
    ),
    signedIn("PATCH", `${path}/approve/:id`, (call) => answerRequest(call, decide(call))),
    signedIn("PATCH", `${path}/:id`, (call) => answerRequest(call, cancel(call))),
  ],
};
