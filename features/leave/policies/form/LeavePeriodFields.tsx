/*
 * Renders the inputs for a repeating period: its metric, its range, the day on which it falls and
 * a switch for counting from the hire date. The same component serves accruals and transfers, and
 * the prefix decides which form fields it reads and writes. The metric leads: it determines which
 * control edits the day and whether the switch can be used. A change of the metric or the switch
 * empties the day first, so a day chosen for one kind of period is never carried over to another.
 */
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { canCountFromHireDate } from "#common/leavePolicies.ts";
import { maxLeavePeriod } from "#common/records/leavePolicy.ts";
import { DaysMonthsPicker } from "#kit/form/DaysMonthsPicker.tsx";
import { periodMetrics } from "#common/periods.ts";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { leaveWeekdayOptions } from "../../periodOptions.ts";
import { useLeaveOptions } from "./options.ts";
import { hasFixedDay } from "./values.ts";

const texts = "leave.policies:components.form.fieldLabel";
/**
 * The names of these two fields don't follow the prefix pattern of the other period fields, so
 * they are looked up here. The keys also define the allowed prefixes.
 */
const hireDateFields = { accrual: "fromHireDate", transfer: "transferFromHireDate" };

type PeriodProps = { prefix: keyof typeof hireDateFields };

/** Selects the day of the period. */
function DayField({ prefix }: PeriodProps) {
  const { t } = useTranslation("leave");
  // Watches both fields that decide about the day, so the control changes as soon as one of them
  // does. For "accrual" they are `accrualPeriodMetric` and `fromHireDate`.
  const [metric, fromHireDate] = useWatch({ name: [`${prefix}PeriodMetric`, hireDateFields[prefix]] });
  const labelKey = canCountFromHireDate(metric) ? "date" : "day";
  const field = {
    name: `${prefix}PeriodDetail`,
    label: t(`${texts}.${prefix}PeriodDetail.${labelKey}`),
    markDirty: true,
    required: hasFixedDay(metric, fromHireDate),
    disabled: !!fromHireDate,
  };
  if (metric === "yearly") return <DaysMonthsPicker {...field} />;
  if (metric === "monthly") return <InputNumberField {...field} InputProps={{ inputProps: { min: 1, max: 31, step: 1 } }} />;
  const options = leaveWeekdayOptions.map(({ label, value }) => ({ value, label: t(label) }));
  // Covers the remaining metrics and an empty one. The select can be used only for "weekly"; for
  // the others it stays visible but disabled, which keeps the three columns filled. This
  // `disabled` follows the spread and so replaces the one in `field`.
  return <InputSelectField {...field} disabled={metric !== "weekly"} options={options} needUnregister={false} />;
}

/** Selects the frequency and the day of accruals, or of transfers to the next period. */
export function LeavePeriodFields({ prefix }: PeriodProps) {
  const { t } = useTranslation("leave");
  const { setValue, clearErrors } = useFormContext();
  const metric: unknown = useWatch({ name: `${prefix}PeriodMetric` });
  const label = (name: string) => t(`${texts}.${name}`);
  const set = (name: string, value: unknown) => setValue(name, value, { shouldDirty: true });
  // Marks the day as changed even though the user didn't edit it directly.
  function clearDay() {
    set(`${prefix}PeriodDetail`, "");
    // the changed period may not need a day
    clearErrors(`${prefix}PeriodDetail`);
  }
  return (
    <>
      <div className="grid gap-5 md:grid-cols-3">
        <InputSelectField
          name={`${prefix}PeriodMetric`}
          required
          markDirty
          label={label(`${prefix}PeriodMetric`)}
          options={useLeaveOptions(periodMetrics)}
          needUnregister={false}
          onChange={(selected, commit) => {
            // Selecting the current metric again must not erase a day that still fits it.
            if (selected === metric) return;
            // Without this, a monthly day such as 15 would stay in the field when the control
            // turns into a list of weekdays.
            clearDay();
            // The switch is disabled for such a metric, so the user couldn't turn it off any more
            // if it stayed on.
            if (!canCountFromHireDate(selected)) set(hireDateFields[prefix], false);
            commit();
          }}
        />
        <InputNumberField
          name={`${prefix}PeriodRange`}
          markDirty
          label={label(`${prefix}PeriodRange`)}
          InputProps={{ inputProps: { min: 1, max: maxLeavePeriod, step: 1 } }}
        />
        <DayField prefix={prefix} />
      </div>
      <SwitchField
        name={hireDateFields[prefix]}
        markDirty
        label={label("fromHireDate")}
        disabled={!canCountFromHireDate(metric)}
        onChange={(_event, _isOn, commit) => {
          clearDay();
          commit();
        }}
      />
    </>
  );
}
