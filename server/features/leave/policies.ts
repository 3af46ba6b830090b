import { leavePoliciesResponsibles, leavePoliciesResponsibleUser, leavePolicy } from "#common/records/leavePolicy.ts";
import { pick } from "../../engine/data/kind.ts";
import { resource } from "../../engine/resource.ts";
import { mayReadPolicy, visiblePolicies } from "./rights.ts";

export const leavePolicies = resource({
  path: "/leave/policy",
  record: leavePolicy,
  rights: { read: mayReadPolicy, write: "leaves.policies.write" },
  visible: visiblePolicies,
  orderBy: ["name", "created_at", "updated_at"],
  brings: ["type"],
  event: "leave:policy.update",
  words: { typeId: "policyTypeId" },
  rows: [{ record: leavePoliciesResponsibles }, { record: leavePoliciesResponsibleUser, brings: ["user"] }],
  // requests and histories tell by its name what they are about, also when it is gone
  inside: { visible: () => undefined, reduce: (row) => pick(row, ["id", "name", "typeId"]) },
});
