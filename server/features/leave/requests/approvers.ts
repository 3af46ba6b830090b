import type { Id } from "#common/api.ts";
import { leavePoliciesResponsibles, leavePoliciesResponsibleUser, type LeavePolicyResponsible } from "#common/records/leavePolicy.ts";
import { leaveResponsibleUser } from "#common/records/leaveRequest.ts";
import { user, type User } from "#common/records/user.ts";
import type { Store } from "../../../engine/data/store.ts";
import { superiorsOf } from "../../groups/public.ts";

/**
 * Returns the approvers of an employee's requests under a policy, in the order of its steps. Null stands for all users who can approve on
 * behalf of others. They decide if a step finds nobody, or if the policy has no steps.
 */
function approversOf(store: Store, policyId: Id, employee: User): (Id | null)[] {
  const steps = store.find(leavePoliciesResponsibles, "policyId = ? ORDER BY ordering, _row", policyId);
  const people = steps.map((step) => peopleOf(store, step, employee).filter((id) => isActive(store, id) && id !== employee.id));
  return people.length > 0 ? people.flatMap((found) => (found.length > 0 ? found : [null])) : [null];
}

const peopleOf = (store: Store, { id, type }: LeavePolicyResponsible, employee: User): Id[] =>
  type === "particular"
    ? store.find(leavePoliciesResponsibleUser, "responsibleId = ? ORDER BY ordering, _row", id).flatMap(({ userId }) => userId ?? [])
    : superiorsOf(store, type, employee);

const isActive = (store: Store, id: Id) => store.get(user, id)?.status === "active";

/** Stores the approvers of a new request. */
export function assignApprovers(store: Store, requestId: Id, policyId: Id, employee: User): void {
  for (const [ordering, responsibleUserId] of approversOf(store, policyId, employee).entries())
    store.insert(leaveResponsibleUser, { requestId, responsibleUserId, ordering });
}
