import type { Id } from "#common/api.ts";
import { leaveBalanceHistory } from "#common/records/leaveBalance.ts";
import { declareList } from "#core/entity/lists.ts";
import { joinsOf, type RecordWith } from "#core/records/joined.ts";
import { useRecords } from "#core/records/useRecords.ts";
import type { Employee } from "#core/records/employee.ts";

const historyRelations = ["policy.type", "changedBy"] as const;

export type HistoryEntry = RecordWith<"leaveAccrualsHistory", (typeof historyRelations)[number]>;
/** A leave request as an employee record contains it. */
export type PersonRequest = NonNullable<Employee["leaveRequests"]>[number];

const useHistories = declareList({
  key: "leave.histories",
  record: leaveBalanceHistory,
  relations: historyRelations,
  requestRelations: [],
  path: (userId) => ["leave", "accruals-histories", userId],
});

/** Loads the history of an employee's balances, newest first. */
export const useLeaveAccrualsHistoryByUser = (userId?: Id) => useHistories({ list: userId ?? "", autoload: !!userId, background: true });

const balanceRelations = ["policy.type", "user"] as const;
const joins = joinsOf("leavePolicyAssign", balanceRelations);
export type AssignedBalance = RecordWith<"leavePolicyAssign", (typeof balanceRelations)[number]>;

/** Returns loaded balances in the order of their ids. */
export const useBalances = (ids: Id[]) => useRecords<AssignedBalance>("leavePolicyAssign", ids, joins);
