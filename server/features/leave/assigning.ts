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

/** What a dialog or a row of the employee's form says of a new balance, and of the one whose place it takes. */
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

/** One more balance, or a policy in the place of another one of its type. */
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
 * The balances as they stand in an employee's form. A row that names a balance and its policy leaves it as it is, whatever
 * else it holds; those that are missing end.
 */
export function assignRows(call: Call, userId: Id, sent: unknown): void {
  const rows = readRows("accruals", sent);
  const { store } = call;
  const held = balancesOf(store, userId);
  /** What stays, or was replaced here. */
  const settled = new Set<Id>();
  const types = new Set<Id>();
  const settle = (balance: LeaveAccrual) => void (settled.add(balance.id), types.add(typeOf(store, balance.policyId)!));
  within("accruals", () => {
    for (const row of rows) {
      const { id, policyId } = row ?? {};
      const known = typeof id === "string" ? store.get(leavePolicyAssign, id) : undefined;
      const same = known?.userId === userId && known.policyId === policyId ? known : held.find((balance) => balance.policyId === policyId);
      // one that somebody else has ended or replaced since the form was opened is not brought back, nor what replaced it ended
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

/** A row has a field for each of its two ways. */
const dateOf = ({ reschedulingType, nextAccrualDate, firstAccrualDate }: Row) =>
  reschedulingType === "from_current_state" ? nextAccrualDate : (firstAccrualDate ?? nextAccrualDate);
