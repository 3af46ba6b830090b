import type { Id } from "#common/api.ts";
import { leavePolicyAssign, leaveReschedulingModes, type LeaveAccrual } from "#common/records/leaveAccrual.ts";
import { choice } from "#common/record.ts";
import type { Call } from "../../engine/call.ts";
import { dayOf } from "../../engine/calendar.ts";
import { readOne } from "../../engine/data/change.ts";
import type { Row } from "../../engine/data/table.ts";
import { invalid, within } from "../../engine/refusal.ts";
import { idOfAttempt } from "../../engine/writing.ts";
import { assign, balancesOf, endBalance, isAssigned, typeOf, type Assignment } from "./assign.ts";
import { readDay, readDays, readRows } from "./reading.ts";

const taken = {
  en: "The employee already has a policy of this type",
  ua: "Співробітник уже має політику цього типу",
  ru: "У сотрудника уже есть политика этого типа",
};

const causeOf = ({ person, store, now }: Call) => ({ by: person.id, day: dayOf(store, now) });

/** Reads the settings of a new balance, and the balance that it replaces, from a dialog or a row of the employee form. */
function readBeginning(call: Call, userId: Id, policyId: Id, sent: Row, replaces?: LeaveAccrual): Assignment {
  const { store } = call;
  const mode = readOne("reschedulingType", choice(leaveReschedulingModes), sent.reschedulingType) ?? "from_start";
  const isGoingOn = replaces !== undefined && mode === "from_current_state";
  return {
    ...causeOf(call),
    userId,
    policyId,
    replaces,
    nextAccrualDate: readDay(store, "nextAccrualDate", sent.nextAccrualDate),
    ...(isGoingOn
      ? { daysCount: readDays("daysCount", sent.daysCount) ?? replaces.daysCount }
      : { customFirstAccrual: readDays("customFirstAccrual", sent.customFirstAccrual) }),
  };
}

/** Assigns one more policy, or replaces another one of the same type. */
export function assignOne(call: Call): Id {
  const { store, body } = call;
  const id = idOfAttempt(call, { record: leavePolicyAssign });
  if (id && store.get(leavePolicyAssign, id)) return id;
  const { leavePolicyId: policyId, userId, oldAccrualId } = body;
  if (!isAssigned(store, policyId)) throw invalid({ leavePolicyId: policyId ? "unknown" : "required" });
  if (!store.first("SELECT 1 FROM user WHERE id = ? AND status <> 'archived'", String(userId)))
    throw invalid({ userId: userId ? "unknown" : "required" });
  const type = typeOf(store, policyId);
  const held = balancesOf(store, userId as Id).find((balance) => typeOf(store, balance.policyId) === type);
  if (oldAccrualId && held?.id !== oldAccrualId) throw invalid({ oldAccrualId: "unknown" });
  if (held && !oldAccrualId) throw invalid({ leavePolicyId: taken });
  return assign(store, { id, ...readBeginning(call, userId as Id, policyId as Id, body, held) });
}

/**
 * Saves the balances of an employee form. A row with the id of a balance and its current policy leaves it unchanged; balances missing from
 * the form end.
 */
export function assignRows(call: Call, userId: Id, sent: unknown): void {
  const rows = readRows("accruals", sent);
  const { store } = call;
  const held = balancesOf(store, userId);
  /** Balances that are kept or were replaced by this request. */
  const settled = new Set<Id>();
  const types = new Set<Id>();
  const settle = (balance: LeaveAccrual) => void (settled.add(balance.id), types.add(typeOf(store, balance.policyId)!));
  within("accruals", () => {
    for (const row of rows) {
      const { id, policyId } = row ?? {};
      const known = typeof id === "string" ? store.get(leavePolicyAssign, id) : undefined;
      const same = known?.userId === userId && known.policyId === policyId ? known : held.find((balance) => balance.policyId === policyId);
      // a balance that a colleague ended or replaced after the form was opened is not restored, and its replacement is kept
      if (same) {
        settle(same);
        continue;
      }
      const type = typeOf(store, policyId);
      if (!type || !isAssigned(store, policyId)) throw invalid({ policyId: policyId ? "unknown" : "required" });
      if (types.has(type)) throw invalid({ policyId: taken });
      const present = held.find((balance) => typeOf(store, balance.policyId) === type);
      assign(store, readBeginning(call, userId, policyId as Id, { ...row, nextAccrualDate: dateOf(row!) }, present));
      types.add(type);
    }
  });
  for (const balance of held)
    if (!settled.has(balance.id) && !types.has(typeOf(store, balance.policyId)!)) endBalance(store, balance, causeOf(call));
}

/** Each way of setting the next accrual has its own field in the row. */
const dateOf = ({ reschedulingType, nextAccrualDate, firstAccrualDate }: Row) =>
  reschedulingType === "from_current_state" ? nextAccrualDate : (firstAccrualDate ?? nextAccrualDate);
