/*
 * Renders the choice of what happens to the remaining days, followed by the fields of the chosen
 * action. A percentage has a step, an optional limit, a value and a rounding; a count has either
 * an amount or a limit. Selecting an action first writes its default values and then commits the
 * action itself, so its fields appear already filled. The fields share one helper for their names,
 * labels and flags.
 */
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { leaveTransferActions, leaveTransferRoundings } from "#common/records/leavePolicy.ts";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { isDaySet } from "#kit/form/periodDay.ts";
import { useLeaveOptions } from "./options.ts";

/** Indents the fields of the selected action. */
const panel = "grid gap-5 border-l border-line pl-4";
/**
 * The values are strings, like the default step of "1" below.
 */
const steps = ["0.25", "0.5", "1"].map((value) => ({ value, label: value }));
const countOptions = ["transfer_limit", "days_amount"];
/** Values that are set when an action is selected. */
const defaultValues: Record<string, Record<string, unknown>> = {
  set_count: { transferActionCountOption: "days_amount" },
  set_percent: { transferActionPercentStep: "1", transferActionPercentValue: 1, transferActionPercentRound: "standard" },
};

/** Returns a function that creates the properties of a form field. */
function useFieldProps() {
  // The hook is called once per component, and the function it returns can then be used freely,
  // even in conditions or loops, since it calls no hook itself.
  const { t } = useTranslation("leave");
  return (name: string, { required = true } = {}) => ({
    name,
    required,
    markDirty: true,
    label: t(`leave.policies:components.form.fieldLabel.${name}`),
  });
}

function PercentFields() {
  const field = useFieldProps();
  // The percentage is a whole number from 1 to 100. The limit is the one field that may stay
  // empty, which means that no limit applies.
  return (
    <div className={`${panel} md:grid-cols-4`}>
      <InputSelectField {...field("transferActionPercentStep")} options={steps} needUnregister={false} />
      <InputNumberField
        {...field("transferActionPercentLimit", { required: false })}
        InputProps={{ inputProps: { min: 0.25, step: 0.25 } }}
      />
      <InputNumberField {...field("transferActionPercentValue")} InputProps={{ inputProps: { min: 1, max: 100, step: 1 } }} />
      <InputSelectField {...field("transferActionPercentRound")} options={useLeaveOptions(leaveTransferRoundings)} needUnregister={false} />
    </div>
  );
}

function CountFields() {
  const field = useFieldProps();
  // The option decides which of two form fields is edited. With the default `days_amount` it is
  // `transferActionCountAmount`; with `transfer_limit` it is `transferActionCountLimit`.
  const isCapped = useWatch({ name: "transferActionCountOption" }) === "transfer_limit";
  const amount = isCapped ? "transferActionCountLimit" : "transferActionCountAmount";
  // The key on the number field makes React create a new input when the option changes, so the
  // state of the input for one form field isn't reused for the other.
  return (
    <div className={`${panel} md:grid-cols-2`}>
      <InputSelectField {...field("transferActionCountOption")} options={useLeaveOptions(countOptions)} needUnregister={false} />
      <InputNumberField key={amount} {...field(amount)} InputProps={{ inputProps: { min: 1, step: 0.25 } }} />
    </div>
  );
}

/** Selects what happens to remaining days when a period ends. */
export function LeavePolicyTransferActionFields() {
  const { setValue } = useFormContext();
  const field = useFieldProps();
  const [action, day, fromHireDate] = useWatch({ name: ["transferAction", "transferPeriodDetail", "transferFromHireDate"] });
  // An action is required as soon as the transfer has a date, either as a fixed day or through the
  // hire date. Before that, the field may stay empty.
  const hasPeriodDay = isDaySet(day) || fromHireDate;
  return (
    <>
      <InputSelectField
        {...field("transferAction", { required: hasPeriodDay })}
        options={useLeaveOptions(leaveTransferActions)}
        needUnregister={false}
        onChange={(selected, commit) => {
          // Actions without an entry set nothing. For `set_percent` the step becomes "1", the
          // value 1 and the rounding "standard", while the limit isn't touched. This runs before
          // the commit, because the commit makes the fields of the action appear.
          for (const [name, value] of Object.entries(defaultValues[selected] ?? {})) setValue(name, value, { shouldDirty: true });
          commit();
        }}
      />
      {action === "set_percent" && <PercentFields />}
      {action === "set_count" && <CountFields />}
    </>
  );
}
