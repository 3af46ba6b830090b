import type { Id } from "#common/api.ts";
import type { ResponsibleKind } from "#common/kinds.ts";
import { department } from "#common/records/department.ts";
import type { User } from "#common/records/user.ts";
import type { Store } from "../../engine/data/store.ts";
import { headsOf } from "./permissions.ts";

/** Who stands above an employee: what is to be decided or done for people is often left to them. */
export function superiorsOf(
  store: Store,
  kind: Exclude<ResponsibleKind, "particular">,
  { id, departmentId, supervisorUserId }: Pick<User, "id" | "departmentId" | "supervisorUserId">,
): Id[] {
  switch (kind) {
    case "departmentHead":
      return [(departmentId && store.get(department, departmentId)?.headUserId) || []].flat();
    case "supervisor":
      return supervisorUserId ? [supervisorUserId] : [];
    case "groupHead":
      return headsOf(store, id);
  }
}
