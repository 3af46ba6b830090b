/*
 * Offers the types of leave, such as vacation, as a resource that clients can read and change with
 * separate permissions. Before a removal it looks for policies that still need the type and
 * refuses with a translated message if there are some.
 */
import { leavePolicyType } from "#common/records/leavePolicy.ts";
import { pick } from "../../engine/data/kind.ts";
import { unprocessable } from "../../engine/httpError.ts";
import { resource } from "../../engine/resource.ts";

const inUseMessage = {
  en: "There are policies of this type, or people had time off of it. It cannot be deleted.",
  ua: "Є політики цього типу, або люди вже мали такі відсутності. Його не можна видалити.",
  ru: "Есть политики этого типа, или у людей уже были такие отсутствия. Его нельзя удалить.",
};

export const leaveTypes = resource({
  path: "/leave/policy-types",
  record: leavePolicyType,
  permissions: { read: "leaves.policies.types.read", write: "leaves.policies.types.write" },
  orderBy: ["name", "created_at", "updated_at"],
  toPublic: (row) => pick(row, ["id", "name", "icon"]),
  checkRemoval({ store }, { id }) {
    // Deleted policies also count if they have been used, because histories show them with their type.
    const used = store.first(
      `SELECT 1 FROM leavePolicy WHERE typeId = ? AND (deletedAt IS NULL
         OR id IN (SELECT policyId FROM leavePolicyAssign) OR id IN (SELECT policyId FROM leaveRequest))`,
      id,
    );
    // A type passes if its policies are all deleted and none of them was ever assigned or
    // requested.
    if (used) throw unprocessable(inUseMessage);
  },
  event: "leave:type.update",
});
