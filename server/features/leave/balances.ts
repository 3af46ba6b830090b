/*
 * Serves the leave balances of employees over HTTP: listing them, assigning and ending policies,
 * booking manual changes and showing the history. Writing handlers check a permission, do their
 * work in one store transaction and then broadcast the affected employees and policies. Saving an
 * employee also passes through here, because the feature hooks into that transaction to move first
 * accruals and apply the balances sent with the form. Accruals and renewals that fall due later
 * are booked by the jobs registered at the end.
 */
import { userLeaveAccruals } from "#common/records/added/leave.ts";
import type { Id } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import { leaveBalanceHistory, leaveBalance, type LeaveAccrual } from "#common/records/leaveBalance.ts";
import { text } from "#common/record.ts";
import { user, type User } from "#common/records/user.ts";
import { userRoute, type Call } from "../../engine/call.ts";
import { dayOf } from "../../engine/calendar.ts";
import { readField } from "../../engine/data/change.ts";
import type { Feature } from "../../engine/feature.ts";
import { oneOf, type Filter } from "../../engine/filters.ts";
import { listResponse, changeResponse, listFor, recordResponse } from "../../engine/records.ts";
import { forbidden, invalidFields, notFound } from "../../engine/httpError.ts";
import { sortsBy, type Resource } from "../../engine/resource.ts";
import { searchNames } from "../../engine/searchNames.ts";
import { idFromIdempotencyKey } from "../../engine/writing.ts";
import { byEmployeeName } from "../people/public.ts";
import { broadcastUsers, isPresentSql } from "../users/public.ts";
import { byAbsence } from "./absences.ts";
import { accrualJob } from "./accruals.ts";
import { endBalanceJobs, endBalance, moveFirstAccruals } from "./assign.ts";
import { assignOne, assignRows } from "./assignmentForms.ts";
import { changeBalance, roundDays } from "./changeBalance.ts";
import { broadcastPolicy } from "./broadcastPolicy.ts";
import { readDaysChange, readDay, readRows } from "./reading.ts";
import { canSeeOthersBalances, visibleBalances } from "./permissions.ts";

/** Selects the balances of current employees under a policy. */
const underPolicy: Filter = {
  of: [],
  where: ([policy = ""]) => ({ sql: `policyId = ? AND ${isPresentSql("userId")}`, values: [policy] }),
};

/**
 * The indexes on nextAccrualDate and nextTransferDate match the two date conditions with which
 * accrueSome looks for due balances.
 */
export const balanceKind: Resource<typeof leaveBalance> = {
  record: leaveBalance,
  read: (person, { userId }) => userId === person.id || canSeeOthersBalances(person),
  visible: visibleBalances,
  included: ["policy", "user"],
  indexes: [["userId"], ["policyId"], ["nextAccrualDate"], ["nextTransferDate"]],
  sorts: { ...sortsBy(["createdAt", "updatedAt"]), user: [byEmployeeName("leavePolicyAssign")] },
  filters: { user: { ...oneOf("userId"), of: [] }, policy: underPolicy },
};

/** Excludes employees who already have a policy. */
const notUnderPolicy: Filter = {
  of: [],
  // Ended balances don't count, so an employee whose balance under this policy has ended is listed
  // again. Without the permission no condition is built, since the filtered list would reveal who
  // has the policy.
  where: ([policy = ""], { person }) =>
    canSeeOthersBalances(person)
      ? { sql: "id NOT IN (SELECT userId FROM leavePolicyAssign WHERE policyId = ? AND endedAt IS NULL)", values: [policy] }
      : undefined,
};

const historyKind: Resource<typeof leaveBalanceHistory> = {
  record: leaveBalanceHistory,
  // This is the same rule as in historyResponse, which checks it once for the whole list. Change
  // both together.
  read: (person, { userId }) => userId === person.id || person.can("users.information.leaves.accruals.other.read"),
  included: ["accrual", "policy", "changedBy"],
  indexes: [["userId"], ["accrualId"]],
};

/** Returns the full history of an employee's balances, newest first. It is empty without the permission. */
function historyResponse(call: Call) {
  const { store, person, params } = call;
  const canRead = params.userId === person.id || person.can("users.information.leaves.accruals.other.read");
  // Sorting by _row instead of a date keeps the order of booking, since entries booked for the
  // same day can share their timestamps.
  const records = canRead ? store.find(leaveBalanceHistory, "userId = ? ORDER BY _row DESC", params.userId!) : [];
  return listResponse(call, historyKind, { records, total: records.length });
}

function assignBalance(call: Call) {
  if (!call.person.can("leaves.policies.users.other.assign")) throw forbidden();
  // Assigning can end the replaced balance, insert the new one and book its first days. The
  // transaction keeps these together, so an error in any step leaves the old balance as it was. A
  // repeated request gets the id of the existing balance and creates nothing.
  const id = call.store.transaction(() => assignOne(call));
  broadcastBalances(call, [call.store.get(leaveBalance, id)!]);
  return changeResponse(call, balanceKind, id);
}

function removeBalance(call: Call) {
  const balance = balanceFor(call, "leaves.policies.users.other.assign", call.params.id);
  // Prepared before the balance ends, because endBalance sets its days to zero and fills endedAt.
  const response = changeResponse(call, balanceKind, balance.id);
  call.store.transaction(() => endBalance(call.store, balance, { by: call.person.id, day: dayOf(call.store, call.now) }));
  // The record read earlier is enough here: broadcasting needs only its userId and policyId, which
  // ending doesn't change.
  broadcastBalances(call, [balance]);
  return response;
}

/** Returns the first day on which a manual change can take effect. The last renewal was calculated from the balance at that time. */
const minChangeDateOf = ({ startDate, lastTransferDate }: LeaveAccrual) => lastTransferDate ?? startDate;

/** Returns an existing balance if the user has the permission. */
function balanceFor({ person, store }: Call, key: Permission, id: unknown): LeaveAccrual {
  // The permission comes before the lookup, so users without it get the same answer whether or not
  // the id exists.
  if (!person.can(key)) throw forbidden();
  const balance = store.get(leaveBalance, String(id));
  // An ended balance counts as not found. It therefore can't be changed or ended a second time,
  // although its record is kept for the history.
  if (!balance || balance.endedAt) throw notFound();
  return balance;
}
const changeableBalance = (call: Call, id: unknown) => balanceFor(call, "leaves.policies.write", id);

const tooEarlyMessage = {
  en: "The balance cannot be changed before {min}",
  ua: "Баланс не можна змінити раніше {min}",
  ru: "Баланс нельзя изменить раньше {min}",
};

function changeBalances(call: Call) {
  const { store, body, person, now } = call;
  const note = readField("note", text({ max: 5000 }), body.note);
  const rows = readRows("accruals", body.accruals);
  if (rows.length === 0) throw invalidFields({ accruals: "required" });
  // All rows succeed or fail together: if the third row is invalid, the changes of the first two
  // are rolled back.
  const changedBalances = store.transaction(() =>
    rows.map((sent) => {
      // Each row reads its balance again, so a second row for the same balance starts from the
      // result of the first.
      const balance = changeableBalance(call, sent?.id);
      // Each call in a request returns a different id, so every row has its own.
      const id = idFromIdempotencyKey(call, historyKind);
      // The id of a row becomes the id of its history entry. If that entry exists, the change was
      // already booked, and booking it again would count the days twice.
      const isRepeatedRequest = id && store.get(leaveBalanceHistory, id);
      if (isRepeatedRequest) return balance;
      const day = dayOf(store, now);
      const change = readDaysChange("change", sent?.change);
      const changeDate = readDay(store, "changeDate", sent?.changeDate) ?? day;
      const min = minChangeDateOf(balance);
      // Days compare as text in calendar order. After a renewal on 2024-01-01, a change dated
      // 2023-12-31 is refused, while 2024-01-01 itself is accepted. Without a renewal, the start
      // date is the limit.
      if (changeDate < min) throw invalidFields({ changeDate: [{ message: tooEarlyMessage, values: { min } }] });
      // A change of zero is still validated but adds no history entry.
      if (change !== 0)
        changeBalance(store, { id, accrualId: balance.id, action: "adjustment", change, changeDate, note, by: person.id, day });
      return balance;
    }),
  );
  broadcastBalances(call, changedBalances);
  // Two rows for the same balance yield its id only once in the response.
  return changeResponse(call, balanceKind, [...new Set<Id>(changedBalances.map(({ id }) => id))]);
}

/** Broadcasts changes of the employees, whose pages show the balances, and of the policies. */
function broadcastBalances(call: Call, balances: LeaveAccrual[]): void {
  broadcastUsers(
    call,
    balances.map(({ userId }) => userId),
  );
  // Many balances can share a policy, so each policy is broadcast once.
  for (const policyId of new Set(balances.map((balance) => balance.policyId))) broadcastPolicy(call, policyId);
}

export const leaveBalances: Feature = {
  kinds: [balanceKind, historyKind],
  extensions: [
    {
      extension: userLeaveAccruals,
      filters: { withoutLeavePolicy: notUnderPolicy },
      restrict: byAbsence,
      extraProperties: ["accruals"],
      inTransaction(call, { id, before, change, body }) {
        // New employees have no earlier record and are skipped. This runs before the form's rows
        // are applied, so only balances that existed before this save are compared with the
        // previous hire date.
        if (before && change) moveFirstAccruals(call.store, before as User);
        // A form that leaves out the field keeps all balances, whereas one with an empty list ends
        // every current balance.
        if (body?.accruals !== undefined) assignRows(call, id, body.accruals);
      },
    },
  ],
  jobs: { "leave.accrue": accrualJob, ...endBalanceJobs },
  routes: [
    userRoute("GET", "/leave/accruals", (call) =>
      listResponse(call, balanceKind, listFor(call, balanceKind, searchNames(call, { userId: user }))),
    ),
    userRoute("GET", "/leave/accruals/:id", (call) => recordResponse(call, balanceKind, call.params.id!)),
    userRoute("POST", "/leave/accruals", assignBalance),
    userRoute("DELETE", "/leave/accruals/:id", removeBalance),
    userRoute("PATCH", "/leave/accruals/counts", changeBalances),
    // Calculates the balance after a change that is not saved yet.
    userRoute("GET", "/leave/accruals/counts/:id", (call) => ({
      data: roundDays(changeableBalance(call, call.params.id).daysCount + readDaysChange("change", call.query.text("change") ?? 0)),
    })),
    userRoute("GET", "/leave/accruals/min-change-date/:id", (call) => ({ data: minChangeDateOf(changeableBalance(call, call.params.id)) })),
    userRoute("GET", "/leave/accruals-histories/:userId", historyResponse),
  ],
};
