/*
 * Edits one row of the policy list: first a type, then a policy of that type, then a starting
 * balance if the employee doesn't have the policy yet. The chosen ids are compared with the
 * current balances to tell an existing policy from a new or replacing one. For the latter, an
 * effect fills in default values once the policy is loaded, and a ref remembers which policy and
 * hire date they were made for, so that later renders don't overwrite the user's edits.
 */
import { useRef } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { toDay } from "#kit/form/day.ts";
import { useCompanyToday } from "#features/settings/public.ts";
import { LeavePolicyTypesSingleSelectField } from "../../pickers.tsx";
import { LeavePolicySingleSelectField } from "../../policies/pickers.ts";
import { leavePolicies } from "../../store.ts";
import type { AssignedBalance } from "../lists.ts";
import { StartingBalanceFields } from "./StartingBalanceFields.tsx";
import type { PastDay } from "./usePastDays.ts";
import { startingBalanceOf, type AccrualRow } from "./values.ts";

const texts = "leave:components.policyAccrualField";

type RowProps = {
  /** Name of the list in the form. */
  list: string;
  /**
   * Position in the list, used both in the field names and to find the row's own values.
   */
  index: number;
  /** The employee's current balances. */
  balances: readonly AssignedBalance[];
  /** The employee's balance history. */
  history: readonly PastDay[];
  /** All policies that can be selected. */
  policies: readonly { id: Id; name: string; typeId: Id }[];
};

/** Edits one policy of an employee: its type, the policy, and the starting balance if it is new. */
export function LeavePolicyAccrualRow({ list, index, balances, history, policies }: RowProps) {
  const { t } = useTranslation("leave");
  const { setValue, getValues } = useFormContext();
  const path = `${list}.${index}`;
  // The whole list is watched, not just this row, because the types taken by other rows are
  // excluded below.
  const rows = (useWatch({ name: list }) ?? []) as AccrualRow[];
  const hireDate = useWatch({ name: "hireDate" }) as DateValue;
  // The list can lack this index for a moment, so empty ids stand in.
  const { typeId, policyId } = rows[index] ?? { typeId: "", policyId: "" };
  const { item: policy, load } = leavePolicies.hooks.useItemById(policyId || null);
  const today = useCompanyToday();
  // Matched by type, not by policy. If the employee has policy A of a type, choosing A makes
  // isAssigned true, while choosing B of the same type makes A the balance to be replaced.
  const currentBalance = balances.find((balance) => balance.policy?.typeId === typeId);
  const isAssigned = !!currentBalance && currentBalance.policyId === policyId;
  const hireDay = toDay(hireDate);
  // Stays empty until the policy is loaded, which holds back both the defaults and the fields for
  // them.
  const source = policy && { policy, replacedBalance: currentBalance, hireDate: hireDay, history, today };

  // Loads the selected policy only if it isn't in the store yet.
  useEffectOn(() => {
    if (policyId && !policy) void load();
  }, [policyId]);

  // the default starting balance depends on the policy and the hire date, so it is set again when they change
  const defaultsKey = `${policyId} ${hireDay}`;
  // A filled reschedulingType on the first render means the row already has a starting balance.
  // The ref then begins with the current key, so the effect leaves the restored values alone.
  const isRestoredFromDraft = !!rows[index]?.reschedulingType;
  const lastDefaultsKey = useRef(isRestoredFromDraft ? defaultsKey : "");
  // Also runs when the policy finishes loading, since the key alone changes before the policy is
  // there to compute from.
  useEffectOn(() => {
    if (!source || isAssigned || lastDefaultsKey.current === defaultsKey) return;
    lastDefaultsKey.current = defaultsKey;
    // Sets the properties one by one, so that others in the row, such as the type, are kept.
    for (const [property, value] of Object.entries(startingBalanceOf(source))) setValue(`${path}.${property}`, value);
  }, [defaultsKey, !source, isAssigned]);

  // The old policy doesn't belong to the new type, so it is cleared. Resetting the key lets the
  // defaults be set again even if the same policy is picked later.
  function changeType() {
    setValue(`${path}.policyId`, "", { shouldDirty: true });
    lastDefaultsKey.current = "";
  }
  // Reads the type from the form, which holds the latest value even if this render is older. A
  // replacing policy takes over the id of the existing balance; with no balance of that type the
  // id becomes undefined.
  function changePolicy(id: Id) {
    const selectedTypeId: Id = getValues(`${path}.typeId`);
    const balanceOfType = balances.find((balance) => balance.policy?.typeId === selectedTypeId);
    if (balanceOfType?.policyId === id) {
      // the employee already has this policy, so the row needs no starting balance
      const { id: balanceId, daysCount } = balanceOfType;
      // Replaces the whole row, which also removes a starting balance entered for another policy.
      setValue(path, { id: balanceId, policyId: id, typeId: selectedTypeId, daysCount }, { shouldDirty: true, shouldValidate: true });
      lastDefaultsKey.current = "";
    } else {
      // the new policy replaces the employee's balance of the same type, if there is one
      setValue(`${path}.id`, balanceOfType?.id);
    }
  }
  // An employee can have one policy per type, so types used elsewhere are not offered. The row's
  // own type is left out of this list, or its current choice would be excluded too.
  const typeIdsOfOtherRows = rows.flatMap((row, rowIndex) => (row.typeId && rowIndex !== index ? row.typeId : []));
  return (
    <div
      className={`flex min-w-0 flex-1 flex-col gap-4 ${currentBalance && !isAssigned ? "-mx-3 -my-2 rounded-lg bg-sunken px-3 py-2" : ""}`}
    >
      <div className="grid gap-4 sm:grid-cols-2">
        <LeavePolicyTypesSingleSelectField
          name={`${path}.typeId`}
          required
          markDirty
          autoload={false}
          exclude={typeIdsOfOtherRows}
          label={t(`${texts}.type.label`)}
          placeholder={t(`${texts}.type.placeholder`)}
          dialogTitle={t(`${texts}.type.label`)}
          onChange={changeType}
          onClear={changeType}
        />
        <LeavePolicySingleSelectField
          name={`${path}.policyId`}
          required
          markDirty
          autoload={false}
          disabled={!typeId}
          allowClear={false}
          externalList={policies.filter((one) => one.typeId === typeId)}
          label={t(`${texts}.policy.label`)}
          placeholder={t(`${texts}.policy.placeholder`)}
          dialogTitle={t(`${texts}.policy.label`)}
          onChange={changePolicy}
        />
      </div>
      {source && !isAssigned && <StartingBalanceFields {...source} prefix={`${path}.`} />}
    </div>
  );
}
