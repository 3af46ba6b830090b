import type { Id, Records } from "#common/api.ts";
import type { LeaveReschedulingMode } from "#common/records/leaveBalance.ts";
import { joinRecord } from "#core/records/join.ts";
import { joinsOf, type RecordWith } from "#core/records/joined.ts";
import { get, patch, post, remove } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { toDay } from "#kit/form/day.ts";

type BalanceChange = { id: Id; change: number; changeDate: string | null };

export type NewBalance = {
  leavePolicyId: Id;
  userId: Id;
  nextAccrualDate: string | null;
  customFirstAccrual?: number;
  /** The balance to replace, and how to carry it over. */
  oldAccrualId?: Id;
  reschedulingType?: LeaveReschedulingMode;
  daysCount?: number;
};

const path = ["leave", "accruals"];
/** Relations to request with balances. */
const relations = ["policy", "user"];

/** Converts a day to a timestamp, as requests contain it. Its date is the day, regardless of the time zone. */
export const toTimestamp = (day: string | null) => day && `${day}T00:00:00.000Z`;
const joins = joinsOf("leavePolicyAssign", ["policy.type"]);

/** Returns the name of a balance's type, such as "Vacation". */
const typeNameOf = (records: Records, balanceId: Id) =>
  (joinRecord(records, "leavePolicyAssign", balanceId, joins) as RecordWith<"leavePolicyAssign", "policy.type"> | undefined)?.policy?.type
    ?.name;

export const { useRequests: useBalanceRequests, useResponse: useBalanceResponse } = declareRequests(
  "leave.balances",
  {
    /** Loads an employee's balances. */
    loadBalances: (user: Id) => get<Id[]>(path, { params: { user, relations } }),
    /** Calculates the balance after a change. */
    calculateBalance: async ({ id, change, changeDate }: BalanceChange) =>
      (await get<number>([...path, "counts", id], { params: { change, changeDate: toTimestamp(changeDate) } })).result,
    /** Returns the earliest effective date of a change. */
    loadMinChangeDate: async (id: Id) => toDay((await get<string>([...path, "min-change-date", id])).result),
    /** Corrects a balance manually. */
    updateAssign: ({ note, id, change, changeDate }: BalanceChange & { note: string }) =>
      patch<Id[]>([...path, "counts"], { accruals: [{ id, change, changeDate: toTimestamp(changeDate) }], ...(note && { note }) }),
    /** Assigns a policy to an employee, which creates a balance. */
    createAssign: (body: NewBalance) => post(path, body),
    /** Ends an employee's policy and its balance. */
    deleteAssign: (id: Id) => remove([...path, id]),
  },
  {
    successMessages: {
      updateAssign: ({ result }, _, { records }) => result.map((id) => typeNameOf(records, id)).join(", "),
      createAssign: () => "",
      deleteAssign: () => "",
    },
  },
);
