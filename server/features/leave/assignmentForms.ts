import type { Id } from "#common/api.ts";
import { getLeaveFirstAccrualDate } from "#common/leaveAccrualDates.ts";
import { leaveBalance, leaveReschedulingModes, type LeaveAccrual } from "#common/records/leaveBalance.ts";
import { leavePolicy } from "#common/records/leavePolicy.ts";
import { user } from "#common/records/user.ts";
import { choice } from "#common/record.ts";
import type { Call } from "../../engine/call.ts";
import { dayOf } from "../../engine/calendar.ts";
import { readField } from "../../engine/data/change.ts";
import type { Row } from "../../engine/data/table.ts";
import { invalidFields, attributeErrorsTo } from "../../engine/httpError.ts";
import { idFromIdempotencyKey } from "../../engine/writing.ts";
import { createBalance, balancesOf, endBalance, isAssignable, typeOf, type Assignment } from "./assign.ts";
import { readDay, readDaysCount, readRows } from "./reading.ts";

const duplicateTypeMessage = {
  en: "The employee already has a policy of this type",
  ua: "Співробітник уже має політику цього типу",
  ru: "У сотрудника уже есть политика этого типа",
};

const causeOf = ({ person, store, now }: Call) => ({ by: person.id, day: dayOf(store, now) });

/** Reads the settings of a new balance, and the balance that it replaces, from a dialog or a row of the employee form. */
function readAssignment(call: Call, userId: Id, policyId: Id, sent: Row, replaces?: LeaveAccrual): Assignment {
  const { store } = call;
  const mode = readField("reschedulingType", choice(leaveReschedulingModes), sent.reschedulingType) ?? "from_start";
  const cause = causeOf(call);
  const assignment = { ...cause, userId, policyId, replaces, nextAccrualDate: readDay(store, "nextAccrualDate", sent.nextAccrualDate) };
  const continuesBalance = replaces !== undefined && mode === "from_current_state";
  if (continuesBalance) return { ...assignment, daysCount: readDaysCount("daysCount", sent.daysCount) ?? replaces.daysCount };
  // The form of a copied employee sends no dates for policies that the user has not opened.
  const defaultDate = getLeaveFirstAccrualDate(store.get(leavePolicy, policyId), store.get(user, userId), cause.day).date;
  return {
    ...assignment,
    nextAccrualDate: assignment.nextAccrualDate ?? defaultDate,
    customFirstAccrual: readDaysCount("customFirstAccrual", sent.customFirstAccrual),
  };
}

/** Assigns a policy from the dialog. It can replace another one of the same type. */
export function assignOne(call: Call): Id {
  const { store, body } = call;
  const id = idFromIdempotencyKey(call, { record: leaveBalance });
  const isRepeatedRequest = id && store.get(leaveBalance, id);
  if (isRepeatedRequest) return id;
  const { leavePolicyId: policyId, userId, oldAccrualId } = body;
  if (!isAssignable(store, policyId)) throw invalidFields({ leavePolicyId: policyId ? "unknown" : "required" });
  if (!store.first("SELECT 1 FROM user WHERE id = ? AND status <> 'archived'", String(userId)))
    throw invalidFields({ userId: userId ? "unknown" : "required" });
  const type = typeOf(store, policyId);
  const current = balancesOf(store, userId as Id).find((balance) => typeOf(store, balance.policyId) === type);
  if (oldAccrualId && current?.id !== oldAccrualId) throw invalidFields({ oldAccrualId: "unknown" });
  if (current && !oldAccrualId) throw invalidFields({ leavePolicyId: duplicateTypeMessage });
  return createBalance(store, { id, ...readAssignment(call, userId as Id, policyId as Id, body, current) });
}

/**
 * Saves the balances of an employee form. A row with the current policy of a balance leaves it unchanged. A balance ends if the form has no
 * row of its leave type.
 */
export function assignRows(call: Call, userId: Id, sent: unknown): void {
  const rows = readRows("accruals", sent);
  const { store } = call;
  const currentBalances = balancesOf(store, userId);
  /** Leave types in the rows of the form. */
  const types = new Set<Id>();
  attributeErrorsTo("accruals", () => {
    for (const row of rows) {
      const { id, policyId } = row ?? {};
      const existing = typeof id === "string" ? store.get(leaveBalance, id) : undefined;
      const unchanged =
        existing?.userId === userId && existing.policyId === policyId
          ? existing
          : currentBalances.find((balance) => balance.policyId === policyId);
      if (unchanged) {
        // A colleague may have replaced the balance after the form was opened. Then the new balance, which has the same type, stays.
        types.add(typeOf(store, unchanged.policyId)!);
        continue;
      }
      const type = typeOf(store, policyId);
      if (!type || !isAssignable(store, policyId)) throw invalidFields({ policyId: policyId ? "unknown" : "required" });
      if (types.has(type)) throw invalidFields({ policyId: duplicateTypeMessage });
      const replaced = currentBalances.find((balance) => typeOf(store, balance.policyId) === type);
      createBalance(store, readAssignment(call, userId, policyId as Id, { ...row, nextAccrualDate: dateOf(row!) }, replaced));
      types.add(type);
    }
  });
  for (const balance of currentBalances) if (!types.has(typeOf(store, balance.policyId)!)) endBalance(store, balance, causeOf(call));
}

/** Returns the date of the next accrual. Each way of setting it has its own field in the form. */
const dateOf = ({ reschedulingType, nextAccrualDate, firstAccrualDate }: Row) =>
  reschedulingType === "from_current_state" ? nextAccrualDate : (firstAccrualDate ?? nextAccrualDate);
