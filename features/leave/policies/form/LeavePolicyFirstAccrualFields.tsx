/*
 * Renders the condition for the first accrual and, if that condition is a delay, the length of the
 * delay. The choice of conditions depends on the accrual period, whose metric and hire date switch
 * are watched here although other components edit them. When another condition is selected, the
 * delay is reset before the selection is committed, so no hidden delay stays in the form.
 */
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { leaveFirstAccrualConditions, maxLeavePeriod } from "#common/records/leavePolicy.ts";
import { periodMetrics } from "#common/periods.ts";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { useLeaveOptions } from "./options.ts";
import { hasFixedDay } from "./values.ts";

const texts = "leave.policies:components.form.fieldLabel";

/** Selects when an employee gets the first days. */
export function LeavePolicyFirstAccrualFields() {
  const { t } = useTranslation("leave");
  const { setValue } = useFormContext();
  const [metric, fromHireDate, condition] = useWatch({ name: ["accrualPeriodMetric", "fromHireDate", "firstAccrualCondition"] });
  // Both lists are created up front because useLeaveOptions is a hook. The metrics are needed only
  // for a delay, but a hook call inside that branch would run in some renders and not in others,
  // which React forbids.
  const [conditions, metrics] = [useLeaveOptions(leaveFirstAccrualConditions), useLeaveOptions(periodMetrics)];
  return (
    <div className="grid gap-5 md:grid-cols-3">
      <InputSelectField
        name="firstAccrualCondition"
        required
        markDirty
        label={t(`${texts}.firstAccrualCondition`)}
        options={conditions}
        // "on the first date of the schedule" requires a schedule with a fixed day
        exclude={hasFixedDay(metric, fromHireDate) ? [] : ["on_first_date"]}
        needUnregister={false}
        onChange={(selected, commit) => {
          // The delay fields disappear for other conditions, so the user couldn't clear them. A
          // delay of 3 months, for example, becomes an empty metric and a range of 1, the lowest
          // number that the input accepts.
          if (selected !== "with_delay") {
            setValue("delayPeriodMetric", "", { shouldDirty: true });
            setValue("delayRange", 1, { shouldDirty: true });
          }
          commit();
        }}
      />
      {condition === "with_delay" && (
        <>
          <InputSelectField
            name="delayPeriodMetric"
            required
            markDirty
            label={t(`${texts}.delayPeriodMetric`)}
            options={metrics}
            needUnregister={false}
          />
          <InputNumberField
            name="delayRange"
            required
            markDirty
            label={t(`${texts}.delayRange`)}
            InputProps={{ inputProps: { min: 1, max: maxLeavePeriod, step: 1 } }}
          />
        </>
      )}
    </div>
  );
}
