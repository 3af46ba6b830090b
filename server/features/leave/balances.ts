import { leaveAccrualsHistory, leavePolicyAssign, userLeaveAccruals } from "#common/records/leaveAccrual.ts";
import type { Kind } from "../../engine/data/kind.ts";
import type { Feature } from "../../engine/feature.ts";
import { seesBalances, visibleBalances } from "./rights.ts";

export const balanceKind: Kind<typeof leavePolicyAssign> = {
  record: leavePolicyAssign,
  read: (person, { userId }) => userId === person.id || seesBalances(person),
  visible: visibleBalances,
  brings: ["policy", "user"],
  indexes: [["userId"], ["policyId"]],
};

export const historyKind: Kind<typeof leaveAccrualsHistory> = {
  record: leaveAccrualsHistory,
  read: (person, { userId }) => userId === person.id || person.may("users.information.leaves.accruals.other.read"),
  brings: ["accrual", "policy", "changedBy"],
  indexes: [["userId"]],
};

export const leaveBalances: Feature = {
  kinds: [balanceKind, historyKind],
  extensions: [{ adds: userLeaveAccruals }],
};
