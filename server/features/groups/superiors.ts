/*
 * Resolves a kind of responsible person to user ids, from the employee's department, supervisor or
 * groups. Only the group case can return several.
 */
import type { Id } from "#common/api.ts";
import type { ResponsibleKind } from "#common/kinds.ts";
import { department } from "#common/records/department.ts";
import type { User } from "#common/records/user.ts";
import type { Store } from "../../engine/data/store.ts";
import { headsOf } from "./permissions.ts";

/** Returns the supervisors of an employee, who approve requests and take over tasks. */
export function superiorsOf(
  store: Store,
  kind: Exclude<ResponsibleKind, "particular">,
  { id, departmentId, supervisorUserId }: Pick<User, "id" | "departmentId" | "supervisorUserId">,
): Id[] {
  switch (kind) {
    case "departmentHead": {
      // No department, an unknown one and one without a head all end in an empty list, not an
      // error.
      const headId = departmentId && store.get(department, departmentId)?.headUserId;
      return headId ? [headId] : [];
    }
    case "supervisor":
      return supervisorUserId ? [supervisorUserId] : [];
    case "groupHead":
      return headsOf(store, id);
  }
}
