import type { Permission } from "#common/permissions/index.ts";
import type { LeavePolicy } from "#common/records/leavePolicy.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Person } from "../../engine/person.ts";

const balanceKeys: Permission[] = [
  "leaves.requests.other.write",
  "leaves.policies.write",
  "leaves.policies.users.other.assign",
  "users.information.leaves.accruals.other.read",
];

export const canSeeOthersBalances = (person: Person) => person.canAny(balanceKeys);

export const canSeePolicies = (person: Person) => person.can("leaves.policies.read") || canSeeOthersBalances(person);

/** Employees can read the policies under which they have, or had, a balance. */
export const canReadPolicy = (person: Person, { id }: Partial<LeavePolicy>, store: Store) =>
  canSeePolicies(person) ||
  (id !== undefined && store.first("SELECT 1 FROM leavePolicyAssign WHERE userId = ? AND policyId = ?", person.id, id) !== undefined);

/** Lists contain only existing policies and, for users without permission, only those of their current balances. */
export const visiblePolicies = ({ person }: Context): Sql =>
  canSeePolicies(person)
    ? { sql: "leavePolicy.deletedAt IS NULL", values: [] }
    : {
        sql: "leavePolicy.deletedAt IS NULL AND leavePolicy.id IN (SELECT policyId FROM leavePolicyAssign WHERE userId = ? AND endedAt IS NULL)",
        values: [person.id],
      };

/** Ended balances appear only in the history. */
export const visibleBalances = ({ person }: Context): Sql =>
  canSeeOthersBalances(person)
    ? { sql: "leavePolicyAssign.endedAt IS NULL", values: [] }
    : { sql: "leavePolicyAssign.endedAt IS NULL AND leavePolicyAssign.userId = ?", values: [person.id] };
