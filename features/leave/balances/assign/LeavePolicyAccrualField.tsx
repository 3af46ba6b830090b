/*
 * Edits the list of an employee's leave policies inside the employee form. It gathers what the
 * rows have in common, namely the current balances, the history and the selectable policies, and
 * hands it to each row together with its index. The rows read and write their own values through
 * the form.
 */
import Alert from "@mui/material/Alert";
import { use } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { DynamicArrayField } from "#kit/editors/DynamicArrayField.tsx";
import { EditedPerson } from "#kit/person/form/formExtensions.ts";
import { useAllPolicies } from "../../policies/getPolicies.ts";
import { LeavePolicyAccrualRow } from "./LeavePolicyAccrualRow.tsx";
import { usePastDays } from "./usePastDays.ts";
import type { AccrualRow } from "./values.ts";

const texts = "leave:components.policyAccrualField";
/**
 * Empty ids mean that nothing is chosen yet, which keeps the policy field of a new row disabled
 * until a type is picked.
 */
const empty: AccrualRow = { policyId: "", typeId: "" };

/** Edits the leave policies of an employee in the employee form. */
export function LeavePolicyAccrualField({ name = "accruals" }: { name?: string }) {
  const { t } = useTranslation("leave");
  const { control } = useFormContext();
  const hireDate: unknown = useWatch({ control, name: "hireDate" });
  // Without this right the list stays visible but is inert, so it can be neither clicked nor
  // focused.
  const canAssign = useCan()("leaves.policies.users.other.assign");
  const person = use(EditedPerson);
  // The person may be missing or come without balances; both cases give an empty list, so every
  // policy then counts as new.
  const balances = (person && "leaveAccruals" in person && person.leaveAccruals) || [];
  const { days: history } = usePastDays(person?.id);
  // Fetched once here and shared, as each row filters the same list by its type.
  const policies = useAllPolicies();
  return (
    <div inert={!canAssign} className={canAssign ? "" : "opacity-60"}>
      {!hireDate && (
        <Alert severity="warning" className="mb-4">
          {t("leave:modals.policyAssign.firstAccrualSetupInfoBox.alert.message")}
        </Alert>
      )}
      <DynamicArrayField
        name={name}
        defaultValue={empty}
        emptyText={t(`${texts}.informText.noPolicy`)}
        addText={t(`${texts}.button.add`)}
        removeText={t(`${texts}.tooltip.delete`)}
        content={({ index }) => <LeavePolicyAccrualRow list={name} {...{ index, balances, history, policies }} />}
      />
    </div>
  );
}
