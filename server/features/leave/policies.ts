/*
 * Serves leave policies over HTTP, from reading what a form sends to the effects that a change has
 * on employees' balances. `readBody` turns approval steps and rules into the shape of the records,
 * and `check` then judges the change together with the stored policy and clears settings that no
 * longer apply. In the same transaction, deleting a policy ends its balances and changing one
 * reschedules it. A separate route tells beforehand what a deletion would cost.
 */
import { countEntries, isRow, maxRows, tooManyRows } from "../../engine/rows.ts";
import { randomUUID } from "node:crypto";
import type { Id } from "#common/api.ts";
import { findRuleErrors, toStoredRules, type LeavePolicyRuleValues } from "#common/leavePolicies.ts";
import type { Lost } from "#common/losses.ts";
import { leaveBalance } from "#common/records/leaveBalance.ts";
import {
  leavePoliciesResponsibles,
  leavePoliciesResponsibleUser,
  leavePolicy,
  leavePolicyRuleKeys,
  type LeavePolicy,
  type LeavePolicyRuleSetting,
} from "#common/records/leavePolicy.ts";
import { dayOf } from "../../engine/calendar.ts";
import { pick } from "../../engine/data/kind.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import { lossesRoute } from "../../engine/losses.ts";
import { invalidFields } from "../../engine/httpError.ts";
import { resource, type Resource } from "../../engine/resource.ts";
import { endBalancesOf } from "./assign.ts";
import { broadcastPolicy } from "./broadcastPolicy.ts";
import { checkPeriods, withoutInapplicableSettings } from "./policyPeriods.ts";
import { canReadPolicy, visiblePolicies } from "./permissions.ts";
import { reschedule } from "./reschedule.ts";

const duplicateResponsibleMessage = {
  en: "Each kind of responsible employee can stand in a policy once",
  ua: "Кожен вид відповідальних може бути в політиці лише раз",
  ru: "Каждый вид ответственных может быть в политике только раз",
};

const conflictingTypeMessage = {
  en: "Some of those who have this policy already have one of that type",
  ua: "Дехто з тих, хто має цю політику, вже має політику того типу",
  ru: "У некоторых из тех, у кого эта политика, уже есть политика того типа",
};

/** Reads the approval steps, each of which must approve a request. */
function readSteps(sent: unknown) {
  // Counted before the steps are converted, so a list that is too long is refused without mapping
  // it.
  if (countEntries(sent) > maxRows) throw invalidFields({ responsibles: tooManyRows });
  // Anything but a list is passed on unchanged and is not refused here.
  return Array.isArray(sent) ? sent.map(readStep) : sent;
}

/**
 * Turns sent rules into stored ones. `previous` holds the policy's current rules and is empty for
 * a new policy.
 */
function readRules(sent: unknown, previous: LeavePolicyRuleSetting[] = []) {
  const isRule = ({ name }: Row) => leavePolicyRuleKeys.some((key) => key === name);
  // `isRow` must come first, because `isRule` destructures its argument and would crash on null.
  if (!Array.isArray(sent) || !sent.every((rule) => isRow(rule) && isRule(rule))) throw invalidFields({ rules: "choice" });
  const rules = sent as LeavePolicyRuleValues[];
  // Each rule occurs once at most, so a longer list is invalid.
  const hasTooMany = rules.length > leavePolicyRuleKeys.length;
  if (hasTooMany || findRuleErrors(rules).some((error) => error)) throw invalidFields({ rules: "choice" });
  // A rule that the policy already has keeps its id, found by name, even if its value changes.
  // Only an added rule gets a new id.
  return toStoredRules(rules, (name) => previous.find((rule) => rule.name === name)?.id ?? randomUUID());
}

/** Forms send a person of a step as "responsible_user_id". */
const readPerson = (sent: unknown) => (isRow(sent) ? { ...pick(sent, ["id", "ordering"]), userId: sent.responsible_user_id } : sent);
/**
 * Only a "particular" step keeps its people. Other types get an empty list, even if the form still
 * sends users from an earlier choice. Properties that are not picked are dropped.
 */
const readStep = (sent: unknown) =>
  isRow(sent)
    ? {
        ...pick(sent, ["id", "type", "ordering"]),
        responsibleUsers: sent.type === "particular" && Array.isArray(sent.users) ? sent.users.map(readPerson) : [],
      }
    : sent;

/** Checks whether a change of a policy's type would give an employee two balances of one type. */
const givesSecondBalance = (store: Store, policyId: Id, typeId: Id) =>
  store.first(
    `SELECT 1 FROM leavePolicyAssign own JOIN leavePolicyAssign other ON other.userId = own.userId AND other.endedAt IS NULL
       JOIN leavePolicy ON leavePolicy.id = other.policyId
     WHERE own.policyId = ? AND own.endedAt IS NULL AND other.id <> own.id AND leavePolicy.typeId = ?`,
    policyId,
    typeId,
  ) !== undefined;

/**
 * Checks a change and completes `values` in place. If no steps were sent, `responsibles` is empty
 * and both checks of them pass.
 */
const check: Resource<typeof leavePolicy>["check"] = ({ store }, { values, rows: { responsibles = [] } }, record) => {
  const kinds = responsibles.map(({ change }) => change.values.type);
  // A set drops repeated kinds, so two steps of one kind give a size of 1 against a length of 2.
  if (new Set(kinds).size < kinds.length) throw invalidFields({ responsibles: duplicateResponsibleMessage });
  const people = responsibles.flatMap(({ change }) => change.rows.responsibleUsers ?? []);
  const hasPerson = ({ id, change: { values: person } }: (typeof people)[number]) => {
    // A person with an id but no `userId` is an existing entry that keeps its user. A `userId`
    // sent as null or empty is refused, as is a new entry without one.
    const isUnchanged = id !== undefined && person.userId === undefined;
    return isUnchanged || !!person.userId;
  };
  if (!people.every(hasPerson)) throw invalidFields({ responsibles: "required" });
  // A new policy has no record and so no balances to conflict with. The query also runs only if
  // the type really differs.
  if (record && values.typeId && values.typeId !== record.typeId && givesSecondBalance(store, record.id, values.typeId as Id))
    throw invalidFields({ typeId: conflictingTypeMessage });
  // The sent values lie over the stored ones, so that a change of a single setting is judged
  // against the whole policy.
  const complete = withoutInapplicableSettings({ ...record, ...values } as LeavePolicy);
  checkPeriods(complete);
  // Writes the cleared settings into the change, even those that were not sent. If a policy stops
  // being "with_delay", its stored `delayRange` becomes null this way.
  Object.assign(values, complete);
};

/** Returns the balances and requests that are lost when a policy is deleted. */
function countLosses(store: Store, id: Id): Lost[] {
  const balances = store.find(leaveBalance, "policyId = ? AND endedAt IS NULL", id);
  // Overdrawn balances count as 0, so that one employee's debt doesn't hide days that another one
  // loses: 5 and -2 give 5, not 3.
  const days = balances.reduce((sum, { daysCount }) => sum + Math.max(daysCount, 0), 0);
  const lost: Lost[] = [
    { kind: "leavePolicyAssign", count: balances.length },
    { kind: "leaveDays", count: Math.round(days * 100) / 100 },
  ];
  // Without balances the list is empty. Balances without days left still count as balances.
  return lost.filter(({ count }) => count > 0);
}

export const leavePolicies = resource({
  path: "/leave/policy",
  record: leavePolicy,
  permissions: { read: canReadPolicy, write: "leaves.policies.write" },
  visible: visiblePolicies,
  orderBy: ["name", "created_at", "updated_at"],
  sorts: { policyType: ["type.name"] },
  included: ["type"],
  // Absences show the policy's name to other users, but not its approvers.
  properties: { responsibles: { read: canReadPolicy } },
  event: broadcastPolicy,
  fieldAliases: { policyTypeId: "typeId" },
  deletedAtProperty: "deletedAt",
  // Properties that were not sent stay out of the result, while null for `rules` means an empty
  // list. `deletedAt` is taken out, so a body cannot set it.
  readBody: ({ responsibles, rules, deletedAt: _, ...body }, _call, record) => ({
    ...body,
    ...(rules !== undefined && { rules: readRules(rules ?? [], record?.rules) }),
    ...(responsibles !== undefined && { responsibles: readSteps(responsibles) }),
  }),
  check,
  inTransaction(call, { id, before, change }) {
    const { store, person, now } = call;
    // No `change` means that the policy is being deleted. A new policy has a change but no
    // `before`, so neither branch runs.
    if (!change) endBalancesOf(call, id, { by: person.id, day: dayOf(store, now) });
    else if (before) reschedule(store, before);
  },
  routes: (kind) => [lossesRoute("/leave/policy", kind, ({ store }, id) => ({ deleted: countLosses(store, id), left: [] }))],
  rows: [{ record: leavePoliciesResponsibles }, { record: leavePoliciesResponsibleUser, included: ["user"] }],
  // Requests and histories show the policy's name even after it was deleted.
  whenIncluded: { visible: () => undefined, toPublic: (row) => pick(row, ["id", "name", "typeId"]) },
});
