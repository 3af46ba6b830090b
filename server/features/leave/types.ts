import { leavePolicyType } from "#common/records/leavePolicy.ts";
import { pick } from "../../engine/data/kind.ts";
import { resource } from "../../engine/resource.ts";

export const leaveTypes = resource({
  path: "/leave/policy-types",
  record: leavePolicyType,
  rights: { read: "leaves.policies.types.read", write: "leaves.policies.types.write" },
  orderBy: ["name", "created_at", "updated_at"],
  reduce: (row) => pick(row, ["id", "name", "icon"]),
  event: "leave:type.update",
});
