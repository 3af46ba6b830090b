import { looseObject } from "valibot";
import type { Id } from "#common/api.ts";
import { getLeaveFirstAccrualDate, getLeaveNextAccrualDate } from "#common/leaveAccrualDates.ts";
import type { LeaveReschedulingMode } from "#common/records/leaveBalance.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { serverSupports } from "#core/requests/capabilities.ts";
import { toDay } from "#kit/form/day.ts";
import { withFormRules, type FormError } from "#kit/form/formRules.ts";
import type { LeavePolicyEntry } from "../../store.ts";
import type { AssignedBalance } from "../lists.ts";
import { toTimestamp } from "../requests.ts";
import type { PastDay } from "./usePastDays.ts";

/** The starting balance under a policy: new, or carried over from another policy. */
export type StartingBalance = {
  reschedulingType: LeaveReschedulingMode;
  firstAccrualDate: DateValue;
  customFirstAccrual: string | number;
  nextAccrualDate: DateValue;
  /** Days to carry over; null for the whole balance, whatever it is when the request arrives. */
  daysCount: string | number | null;
};

/** Data from which the dates and the days of a starting balance are proposed. */
export type StartingBalanceSource = {
  policy: LeavePolicyEntry;
  /** The balance of the same type that is replaced. */
  replacedBalance?: AssignedBalance | undefined;
  hireDate: string | null | undefined;
  history: readonly PastDay[];
  today: string;
};

/** Returns the proposed dates: `first` for a new balance, `next` for one that is carried over. */
export const proposalsFor = ({ policy, replacedBalance, hireDate, history, today }: StartingBalanceSource) => ({
  first: getLeaveFirstAccrualDate(policy, { hireDate }, today),
  next: getLeaveNextAccrualDate(replacedBalance, policy, history, { hireDate }, today),
});

/** Returns the default values of the form. */
export function startingBalanceOf(source: StartingBalanceSource): StartingBalance {
  const { first, next } = proposalsFor(source);
  return {
    reschedulingType: "from_start",
    firstAccrualDate: first.date,
    customFirstAccrual: source.policy.firstAccrualAmount,
    nextAccrualDate: next.date,
    daysCount: serverSupports("versions") ? null : (source.replacedBalance?.daysCount ?? 0),
  };
}

const texts = "leave:modals";
const isInvalidAmount = (amount: string | number | null | undefined) => amount === "" || amount === undefined || Number(amount) < 0;

/** Returns the errors of a starting balance. Only the fields that are shown for the selected `reschedulingType` are required. */
export function findStartingBalanceErrors(values: StartingBalance, prefix = ""): FormError[] {
  if (values.reschedulingType === "from_current_state")
    return [
      [`${prefix}nextAccrualDate`, `${texts}.rescheduling.validation.nextAccrualDate`, !values.nextAccrualDate],
      [`${prefix}daysCount`, `${texts}.rescheduling.validation.daysCount`, isInvalidAmount(values.daysCount)],
    ];
  return [
    [`${prefix}firstAccrualDate`, `${texts}.policyAssign.validation.firstAccrualDate.required`, !values.firstAccrualDate],
    [`${prefix}customFirstAccrual`, `${texts}.policyAssign.validation.daysCount.required`, isInvalidAmount(values.customFirstAccrual)],
  ];
}

export const startingBalanceSchema = withFormRules<StartingBalance>(looseObject({}), (values) => findStartingBalanceErrors(values));

/** Converts form values to a request. */
export const toBalanceRequest = (values: StartingBalance) =>
  values.reschedulingType === "from_current_state"
    ? {
        reschedulingType: values.reschedulingType,
        ...(values.daysCount !== null && { daysCount: Number(values.daysCount) }),
        nextAccrualDate: toTimestamp(toDay(values.nextAccrualDate)),
      }
    : {
        reschedulingType: "from_start" as const,
        customFirstAccrual: Number(values.customFirstAccrual),
        // the first accrual is the next one of a new balance
        nextAccrualDate: toTimestamp(toDay(values.firstAccrualDate)),
      };

export type AccrualRow = Partial<StartingBalance> & { id?: Id; policyId: Id | ""; typeId: Id | "" };
