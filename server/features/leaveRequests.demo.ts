// Leave requests of the demo company during the last year, and absences today.
import { countLeaveDays } from "#common/leaveDays.ts";
import { leaveApproved, leaveApprovalRequested, leaveRejected } from "#common/notifications/leave.ts";
import { leaveRequest, leaveResponsibleUser, type LeaveRequestStatus } from "#common/records/leaveRequest.ts";
import { user } from "#common/records/user.ts";
import type { Demo } from "../demo/demo.ts";
import { playLeave, type LeaveEvent } from "./leave.demo.ts";
import { balancesOf } from "./leave/assign.ts";
import { madeOn } from "./leave/booking.ts";
import { demoTypes } from "./leave/demoPolicies.ts";
import { submitRequest, setRequestStatus } from "./leave/requests/booked.ts";
import { workOf } from "./leave/requests/judge.ts";
import { notificationData } from "./leave/requests/news.ts";
import { insertPastNotifications } from "./notifications.demo.ts";
import { fillUsers, type Colleague } from "./users.demo.ts";

type Wish = {
  type?: keyof typeof demoTypes;
  /** In days from today: the request, the first and last day, and the decision. */
  asked: number;
  from: number;
  to?: number;
  decided?: number;
  status?: Exclude<LeaveRequestStatus, "pending">;
  /** The requested part of a single day. */
  value?: number;
  note?: string;
};

/** Employees take these in turn. */
const wishes: Wish[] = [
  { asked: -12, from: -3, to: 5, decided: -10, status: "approved", note: "A week in the **Carpathians**" },
  { asked: -240, from: -221, to: -212, decided: -238, status: "approved" },
  { asked: -2, from: 12, to: 19 },
  { type: "Sick leave", asked: -1, from: -1, to: 1, decided: 0, status: "approved" },
  { asked: -96, from: -80, to: -74, decided: -95, status: "rejected", note: "The release falls into this week" },
  { type: "Sick leave", asked: -48, from: -48, to: -45, decided: -47, status: "approved" },
  { asked: -30, from: 20, to: 30, decided: -21, status: "canceled" },
  { asked: -160, from: -143, to: -133, decided: -158, status: "approved", note: "Wedding of my sister" },
  { asked: -4, from: 26, to: 33, note: "Tickets are cheaper until Friday" },
  { type: "Sick leave", asked: -18, from: -17, decided: -17, status: "approved", value: 0.5, note: "Dentist" },
  { type: "Personal days", asked: -9, from: 3, decided: -8, status: "approved", value: 4 },
  { asked: -60, from: -44, to: -41, decided: -59, status: "approved" },
];

/** Demo accounts have a pending request and a recently decided one. */
const ownWishes = {
  owner: { asked: -3, from: 30, to: 39 },
  admin: { asked: -5, from: 17, to: 20, decided: -3, status: "rejected", note: "Moving house" },
  hr: { asked: -1, from: 22, to: 24 },
  recruiter: { asked: -6, from: 9, to: 13, decided: -2, status: "approved" },
  employee: { asked: -1, from: 15, to: 18, note: "A long weekend by the sea" },
} satisfies Record<string, Wish>;
const handles = Object.keys(ownWishes) as (keyof typeof ownWishes)[];

function eventsOf(demo: Demo, { id: userId }: Colleague, wish: Wish): LeaveEvent[] {
  const { store } = demo;
  const { type = "Vacation", value = null, note = null, status, decided = 0 } = wish;
  const [asked, startDate, endDate, end] = [wish.asked, wish.from, wish.to ?? wish.from, decided].map((days) => demo.day(days)) as [
    string,
    string,
    string,
    string,
  ];
  let made: string | undefined;
  function ask() {
    const held = balancesOf(store, userId).find(({ policyId }) => typeOf(store, policyId) === type);
    const daysCount = countLeaveDays({ from: startDate, to: endDate, share: value, ...workOf(store, store.get(user, userId)!) });
    if (!held || daysCount === 0 || daysCount > held.daysCount) return;
    const { id: accrualId, policyId } = held;
    const times = madeOn(store, asked);
    made = store.insert(leaveRequest, { userId, policyId, accrualId, startDate, endDate, daysCount, value, note, ...times });
    submitRequest(store, made, { by: userId, day: asked });
  }
  function settle() {
    const request = made && store.get(leaveRequest, made);
    if (!request || !status) return;
    const steps = store.find(leaveResponsibleUser, "requestId = ? ORDER BY ordering", request.id);
    const by =
      status === "canceled"
        ? userId
        : (steps.find((step) => step.responsibleUserId)?.responsibleUserId ?? demo.of(fillUsers).get("owner")!.id);
    // one rejection is enough
    const meant = status === "approved" ? steps : status === "rejected" ? steps.slice(0, 1) : [];
    for (const step of meant) store.update(leaveResponsibleUser, step.id, { status, setStatusUserId: step.responsibleUserId ?? by });
    setRequestStatus(store, request, status, { by, day: end });
    store.update(leaveRequest, request.id, { updatedAt: madeOn(store, end).updatedAt });
  }
  return [{ day: asked, happen: ask }, ...(status ? [{ day: end, happen: settle }] : [])];
}

const typeOf = (store: Demo["store"], policyId: string) =>
  store.first<{ name: string }>(
    "SELECT leavePolicyType.name FROM leavePolicy JOIN leavePolicyType ON leavePolicyType.id = typeId WHERE leavePolicy.id = ?",
    policyId,
  )?.name;

/** Repeats a request in another week. */
function inTurn(place: number): Wish {
  const [wish, round] = [wishes[place % wishes.length]!, Math.floor(place / wishes.length)];
  const { asked, from, to = from, decided } = wish;
  const isOver = to < -5;
  const later = isOver ? -4 * round : from > 5 ? 3 * round : 0;
  const earlier = isOver ? later : from > 5 ? -round : 0;
  return {
    ...wish,
    from: from + later,
    to: to + later,
    asked: asked + earlier,
    ...(decided !== undefined && { decided: decided + earlier }),
  };
}

export function* fillLeaveRequests(demo: Demo): Generator<void, void> {
  const staff = demo.of(fillUsers);
  const own = handles.flatMap((handle) => {
    const colleague = staff.get(handle);
    return colleague ? eventsOf(demo, colleague, ownWishes[handle]) : [];
  });
  // demo accounts are not absent today
  const turnOf = (handle: string, place: number) => (handle in ownWishes ? 1 : place);
  const others = [...staff].slice(3, 75).flatMap(([handle, colleague], place) => eventsOf(demo, colleague, inTurn(turnOf(handle, place))));
  yield* playLeave(demo, [...others, ...own]);
  tellOfLeave(demo);
}

/** Adds notifications for demo accounts: requests to approve, and decisions on their own. */
function tellOfLeave(demo: Demo): void {
  const { store } = demo;
  const staff = demo.of(fillUsers);
  const decided = { approved: leaveApproved, rejected: leaveRejected };
  for (const [place, handle] of handles.entries()) {
    const userId = staff.get(handle)?.id;
    if (!userId) continue;
    const isAsked =
      "status = 'pending' AND id IN (SELECT requestId FROM leaveResponsibleUser WHERE responsibleUserId = ?) ORDER BY createdAt DESC";
    const [waiting] = store.find(leaveRequest, `${isAsked} LIMIT 1`, userId);
    if (waiting) insertPastNotifications(demo, leaveApprovalRequested, [handle], [[6 + place * 7, notificationData(store, waiting)]]);
    const wish: Wish = ownWishes[handle];
    const [own] = store.find(leaveRequest, "userId = ? ORDER BY createdAt DESC LIMIT 1", userId);
    if (own && (own.status === "approved" || own.status === "rejected"))
      insertPastNotifications(demo, decided[own.status], [handle], [[-24 * (wish.decided ?? 0), notificationData(store, own)]]);
  }
}
