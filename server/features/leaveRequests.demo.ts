// Leave requests of the demo company during the last year, and absences today.
import { countLeaveDays } from "#common/leaveDays.ts";
import { leaveApproved, leaveApprovalRequested, leaveRejected } from "#common/notifications/leave.ts";
import { leaveRequest, leaveResponsibleUser, type LeaveRequestStatus } from "#common/records/leaveRequest.ts";
import { user } from "#common/records/user.ts";
import type { Demo } from "../demo/demo.ts";
import { replayLeave, type LeaveEvent } from "./leave.demo.ts";
import { balancesOf } from "./leave/assign.ts";
import { timestampsFor } from "./leave/changeBalance.ts";
import { demoTypes } from "./leave/demoPolicies.ts";
import { submitRequest, setRequestStatus } from "./leave/requests/requestStatus.ts";
import { workScheduleOf } from "./leave/requests/checkRequest.ts";
import { notificationData } from "./leave/requests/notifications.ts";
import { insertPastNotifications } from "./notifications.demo.ts";
import { fillUsers, type Colleague } from "./users.demo.ts";

/**
 * Describes a request relative to the day for which the demo is filled, negative numbers being in
 * the past. `eventsOf` supplies the defaults: a vacation of one day that is decided today. Without
 * `status` the request stays pending and `decided` has no effect.
 */
type DemoRequest = {
  type?: keyof typeof demoTypes;
  /** In days from today: the request, the first and last day, and the decision. */
  requested: number;
  from: number;
  to?: number;
  decided?: number;
  status?: Exclude<LeaveRequestStatus, "pending">;
  /** The requested part of a single day: a share, or hours for personal days. */
  value?: number;
  note?: string;
};

/** Employees get these in turn, see `requestAt`. */
const demoRequests: DemoRequest[] = [
  { requested: -12, from: -3, to: 5, decided: -10, status: "approved", note: "A week in the **Carpathians**" },
  { requested: -240, from: -221, to: -212, decided: -238, status: "approved" },
  { requested: -2, from: 12, to: 19 },
  { type: "Sick leave", requested: -1, from: -1, to: 1, decided: 0, status: "approved" },
  { requested: -96, from: -80, to: -74, decided: -95, status: "rejected", note: "The release falls into this week" },
  { type: "Sick leave", requested: -48, from: -48, to: -45, decided: -47, status: "approved" },
  { requested: -30, from: 20, to: 30, decided: -21, status: "canceled" },
  { requested: -160, from: -143, to: -133, decided: -158, status: "approved", note: "Wedding of my sister" },
  { requested: -4, from: 26, to: 33, note: "Tickets are cheaper until Friday" },
  { type: "Sick leave", requested: -18, from: -17, decided: -17, status: "approved", value: 0.5, note: "Dentist" },
  { type: "Personal days", requested: -9, from: 3, decided: -8, status: "approved", value: 4 },
  { requested: -60, from: -44, to: -41, decided: -59, status: "approved" },
];

/** Requests of the demo accounts, either pending or recently decided. */
const ownRequests = {
  owner: { requested: -3, from: 30, to: 39 },
  admin: { requested: -5, from: 17, to: 20, decided: -3, status: "rejected", note: "Moving house" },
  hr: { requested: -1, from: 22, to: 24 },
  recruiter: { requested: -6, from: 9, to: 13, decided: -2, status: "approved" },
  employee: { requested: -1, from: 15, to: 18, note: "A long weekend by the sea" },
} satisfies Record<string, DemoRequest>;
/**
 * The order of these handles matters, because `addLeaveNotifications` derives the age of a
 * notification from the position. The cast is needed since `Object.keys` returns plain strings.
 */
const handles = Object.keys(ownRequests) as (keyof typeof ownRequests)[];

/**
 * Turns a demo request into one or two dated steps for `replayLeave` instead of writing records at
 * once. Both steps read the store when they are applied, so they see the balance and the approvers
 * of that moment. They share `requestId`, hence `submit` has to be applied before `decide`.
 */
function eventsOf(demo: Demo, { id: userId }: Colleague, demoRequest: DemoRequest): LeaveEvent[] {
  const { store } = demo;
  const { type = "Vacation", value = null, note = null, status, requested, from, to = from, decided = 0 } = demoRequest;
  const [requestDay, decisionDay] = [demo.day(requested), demo.day(decided)];
  const [startDate, endDate] = [demo.day(from), demo.day(to)];
  // Stays undefined if `submit` skips the request, which makes `decide` do nothing.
  let requestId: string | undefined;
  function submit() {
    // Demo requests name a type, while balances refer to policies, so the type's name is looked up
    // for each balance of the employee.
    const balance = balancesOf(store, userId).find(({ policyId }) => typeNameOf(store, policyId) === type);
    const daysCount = countLeaveDays({ from: startDate, to: endDate, share: value, ...workScheduleOf(store, store.get(user, userId)!) });
    // Skips the request silently if the employee has no balance of this type, if the period has no
    // working day for them, or if fewer days are left than it needs.
    if (!balance || daysCount === 0 || daysCount > balance.daysCount) return;
    const { id: accrualId, policyId } = balance;
    const times = timestampsFor(store, requestDay);
    requestId = store.insert(leaveRequest, { userId, policyId, accrualId, startDate, endDate, daysCount, value, note, ...times });
    submitRequest(store, requestId, { by: userId, day: requestDay });
  }
  function decide() {
    const request = requestId && store.get(leaveRequest, requestId);
    if (!request || !status) return;
    const steps = store.find(leaveResponsibleUser, "requestId = ? ORDER BY ordering", request.id);
    // The first step with an approver supplies the person who decides. If there is none, the owner
    // of the company steps in and therefore has to be among the users.
    const approverId = steps.find((step) => step.responsibleUserId)?.responsibleUserId ?? demo.resultOf(fillUsers).get("owner")!.id;
    const by = status === "canceled" ? userId : approverId;
    // The first rejection decides the request.
    const decidedSteps = { approved: steps, rejected: steps.slice(0, 1), canceled: [] }[status];
    // An approval marks all steps, a rejection the first one, and a cancellation none. A step
    // without an approver is signed by `by`: with the approvers A and nobody, both steps of an
    // approved request are signed by A.
    for (const step of decidedSteps) store.update(leaveResponsibleUser, step.id, { status, setStatusUserId: step.responsibleUserId ?? by });
    setRequestStatus(store, request, status, { by, day: decisionDay });
    store.update(leaveRequest, request.id, { updatedAt: timestampsFor(store, decisionDay).updatedAt });
  }
  return [{ day: requestDay, apply: submit }, ...(status ? [{ day: decisionDay, apply: decide }] : [])];
}

const typeNameOf = (store: Demo["store"], policyId: string) =>
  store.first<{ name: string }>(
    "SELECT leavePolicyType.name FROM leavePolicy JOIN leavePolicyType ON leavePolicyType.id = typeId WHERE leavePolicy.id = ?",
    policyId,
  )?.name;

/**
 * Returns by how many days a request is moved when the list is used again: past absences become earlier and future ones later, so that not
 * everybody is absent in the same weeks. Absences around today stay.
 */
function shiftsFor({ from, to = from }: DemoRequest, round: number): { absence: number; request: number } {
  // Moves request and absence by the same distance, so the time between them is kept: in round 2,
  // an absence from -221 to -212 becomes -229 to -220, and its request moves from -240 to -248.
  if (to < -5) return { absence: -4 * round, request: -4 * round };
  // The absence moves three days later per round, but the request one day earlier, since it must
  // not get into the future: in round 2, an absence from 12 to 19 becomes 18 to 25, and its
  // request moves from -2 to -4.
  if (from > 5) return { absence: 3 * round, request: -round };
  return { absence: 0, request: 0 };
}

/**
 * Picks an entry by the remainder and its round by the quotient. With twelve entries, index 25 is
 * the second entry in round 2. The decision moves together with the request, and a pending entry
 * stays without `decided`.
 */
function requestAt(index: number): DemoRequest {
  const demoRequest = demoRequests[index % demoRequests.length]!;
  const { requested, from, to = from, decided } = demoRequest;
  const shifts = shiftsFor(demoRequest, Math.floor(index / demoRequests.length));
  return {
    ...demoRequest,
    from: from + shifts.absence,
    to: to + shifts.absence,
    requested: requested + shifts.request,
    ...(decided !== undefined && { decided: decided + shifts.request }),
  };
}

/**
 * Needs the result of `fillUsers`. The notifications come last, because they are made from the
 * requests that the replay has left in the store.
 */
export function* fillLeaveRequests(demo: Demo): Generator<void, void> {
  const staff = demo.resultOf(fillUsers);
  const own = handles.flatMap((handle) => {
    const colleague = staff.get(handle);
    return colleague ? eventsOf(demo, colleague, ownRequests[handle]) : [];
  });
  // Half of the employees get a request from `demoRequests`. The first three, who are demo accounts, get none. The other demo accounts get a
  // past one, so that they are not absent today.
  const pastRequestIndex = 1;
  // Takes up to 72 people, which is six rounds of the list. A demo account among them gets entry 1
  // in round 0, an absence from -221 to -212, in addition to its own request.
  const others = [...staff]
    .slice(3, 75)
    .flatMap(([handle, colleague], index) => eventsOf(demo, colleague, requestAt(handle in ownRequests ? pastRequestIndex : index)));
  // Both lists go into one replay, since a demo account can have events in each of them and they
  // draw on the same balances.
  yield* replayLeave(demo, [...others, ...own]);
  addLeaveNotifications(demo);
}

/** Adds notifications for demo accounts: requests to approve, and decisions on their own. */
function addLeaveNotifications(demo: Demo): void {
  const { store } = demo;
  const staff = demo.resultOf(fillUsers);
  const notifications = { approved: leaveApproved, rejected: leaveRejected };
  for (const [index, handle] of handles.entries()) {
    const userId = staff.get(handle)?.id;
    if (!userId) continue;
    // Finds the newest pending request in which this account is an approver; accounts without one
    // get no such notification.
    const [pending] = store.find(
      leaveRequest,
      `status = 'pending' AND id IN (SELECT requestId FROM leaveResponsibleUser WHERE responsibleUserId = ?)
       ORDER BY createdAt DESC LIMIT 1`,
      userId,
    );
    // Spreads the notifications over time: 6 hours ago for the first handle, 13 for the second, 20
    // for the third.
    const requestedHoursAgo = 6 + index * 7;
    if (pending) insertPastNotifications(demo, leaveApprovalRequested, [handle], [[requestedHoursAgo, notificationData(store, pending)]]);
    // The request from `ownRequests` is newer than the additional past one, so sorting by creation
    // finds it, unless `submit` has skipped it.
    const [own] = store.find(leaveRequest, "userId = ? ORDER BY createdAt DESC LIMIT 1", userId);
    if (own && (own.status === "approved" || own.status === "rejected")) {
      const { decided = 0 }: DemoRequest = ownRequests[handle];
      // Converts the day of the decision into an age: -3 becomes 72 hours.
      const hoursAgo = -24 * decided;
      insertPastNotifications(demo, notifications[own.status], [handle], [[hoursAgo, notificationData(store, own)]]);
    }
  }
}
