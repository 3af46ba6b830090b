/*
 * Turns an employee's loaded balances into the options of a single-select for the form value
 * `leavePolicyId`. The balances are indexed by policy id, and the option names, the chips with the
 * days left and the text of the selected policy are read from that index. A failed load replaces
 * the field with an error that can start the load again, while a load in progress still shows the
 * field with the balances it has, possibly none.
 */
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { ChipLabel } from "#kit/list/ChipLabel.tsx";
import { writeDays } from "../../balances/amounts.ts";
import { LeavePolicySingleSelectField } from "../../policies/pickers.ts";
import type { EmployeeLeave } from "./useEmployeeLeave.ts";

type PolicyFieldProps = { employeeLeave: EmployeeLeave; onChange: () => void };

/** Selects one of the employee's policies, with its balance. */
export function PolicyField({ employeeLeave: { balances, status, load }, onChange }: PolicyFieldProps) {
  const { t } = useTranslation("leave");
  const { setValue } = useFormContext();
  const balanceByPolicy = new Map(balances.map((balance) => [balance.policyId, balance]));
  // A policy without a balance counts as 0 days, and `nameOf` likewise falls back to an empty
  // name.
  const leftOf = (id: string) => writeDays(balanceByPolicy.get(id)?.daysCount ?? 0);
  const nameOf = (id: string) => balanceByPolicy.get(id)?.policy?.type?.name ?? "";
  if (status === "error") return <LoadErrorMessage retry={() => void load()} />;
  return (
    <LeavePolicySingleSelectField
      name="leavePolicyId"
      required
      markDirty
      label={t("leave.requests:components.mainInfoBox.policyType")}
      placeholder={t("leave:components.policyAccrualField.type.placeholder")}
      dialogTitle={t("leave:components.policyAccrualField.type.placeholder")}
      externalList={balances.map(({ policyId: id }) => ({ id, name: nameOf(id) }))}
      itemsSecondaryAction={({ id }) => <ChipLabel bgColor="blue" label={leftOf(id)} />}
      getSelectedName={(id) => balanceByPolicy.has(id) && `${nameOf(id)} : ${leftOf(id)}`}
      preventDefaultOnChange
      onChange={(id: string) => {
        // The form value is written before `onChange` runs, so that the callback already finds the
        // new policy in the form.
        setValue("leavePolicyId", id, { shouldDirty: true, shouldValidate: true });
        onChange();
      }}
      onClear={onChange}
    />
  );
}
