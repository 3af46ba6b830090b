/*
 * Wraps the optional transfer settings in a card that can be opened and removed. Whether it is
 * open follows from the form and from one local flag: a policy with a transfer period opens it by
 * itself, and the add button opens it while the form still has no period. Removing clears the main
 * transfer fields in the form as well as the flag.
 */
import { Delete16Regular } from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import { useState } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { AddButton } from "#kit/editors/AddButton.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { FormCard } from "#kit/form/FormFrame.tsx";
import { LeavePeriodFields } from "./LeavePeriodFields.tsx";
import { LeavePolicyTransferActionFields } from "./LeavePolicyTransferActionFields.tsx";

const texts = "leave.policies:components.transferField";
/**
 * The values that stand for a policy without a transfer. The empty metric matters most, since it
 * lets the card close.
 */
const emptyValues = { transferPeriodMetric: "", transferPeriodDetail: "", transferFromHireDate: false, transferAction: "" };
/**
 * Includes the details of the actions, so the card is linked to the fields of its nested
 * components too.
 */
const properties = [
  ...Object.keys(emptyValues),
  "transferActionPercentStep",
  "transferActionPercentLimit",
  "transferActionPercentValue",
  "transferActionPercentRound",
  "transferActionCountOption",
  "transferActionCountAmount",
  "transferActionCountLimit",
];

/** Edits what happens to a balance when its period ends, which is optional. */
export function LeavePolicyTransferField() {
  const { t } = useTranslation(["leave", "core"]);
  const { setValue } = useFormContext();
  const metric: string = useWatch({ name: "transferPeriodMetric" });
  const [isAdded, setAdded] = useState(false);
  // Right after adding, the metric is still empty, so the flag alone keeps the card open. For a
  // stored transfer it is the other way round.
  const isOpen = isAdded || !!metric;
  function remove() {
    // The fields are marked as changed, so the removal counts as an edit, and validated at once,
    // so errors of the removed transfer don't linger.
    for (const [name, value] of Object.entries(emptyValues)) setValue(name, value, { shouldDirty: true, shouldValidate: true });
    // Both conditions for an open card have to end. If the flag stayed set, the card would remain
    // open with empty fields after the removal of a transfer that was just added.
    setAdded(false);
  }
  return (
    <FormCard
      title={t(`${texts}.title`)}
      fieldNames={properties}
      headerProps={{
        action: isOpen && (
          <TooltipIconButton title={t("core:components.dynamicArrayField.tooltip.delete")} onClick={remove}>
            <Delete16Regular />
          </TooltipIconButton>
        ),
      }}
    >
      {isOpen ? (
        <>
          <LeavePeriodFields prefix="transfer" />
          <LeavePolicyTransferActionFields />
        </>
      ) : (
        <>
          <Alert severity="info">{t(`${texts}.alert`)}</Alert>
          <AddButton onClick={() => setAdded(true)}>{t(`${texts}.add`)}</AddButton>
        </>
      )}
    </FormCard>
  );
}
