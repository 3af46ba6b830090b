import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { countsFromHireDate } from "#common/leavePolicies.ts";
import { longestLeavePeriod } from "#common/records/leavePolicy.ts";
import { DaysMonthsPicker } from "#kit/form/DaysMonthsPicker.tsx";
import { periodMetrics } from "#common/periods.ts";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { leaveWeekdayOptions } from "../../periodOptions.ts";
import { useLeaveOptions } from "./options.ts";
import { hasOwnDay } from "./values.ts";

const texts = "leave.policies:components.form.fieldLabel";
const hiring = { accrual: "fromHireDate", transfer: "transferFromHireDate" };

type Of = { of: keyof typeof hiring };

/** Selects the day of the period. */
function DayField({ of }: Of) {
  const { t } = useTranslation("leave");
  const [metric, fromHireDate] = useWatch({ name: [`${of}PeriodMetric`, hiring[of]] });
  const isDated = countsFromHireDate(metric);
  const field = {
    name: `${of}PeriodDetail`,
    label: t(`${texts}.${of}PeriodDetail.${isDated ? "date" : "day"}`),
    markDirty: true,
    required: hasOwnDay(metric, fromHireDate),
    disabled: !!fromHireDate,
  };
  if (metric === "yearly") return <DaysMonthsPicker {...field} />;
  if (metric === "monthly") return <InputNumberField {...field} InputProps={{ inputProps: { min: 1, max: 31, step: 1 } }} />;
  const options = leaveWeekdayOptions.map(({ label, value }) => ({ value, label: t(label) }));
  return <InputSelectField {...field} disabled={metric !== "weekly"} options={options} needUnregister={false} />;
}

/** Selects the frequency and the day of accruals or renewals. */
export function LeavePeriodFields({ of }: Of) {
  const { t } = useTranslation("leave");
  const { setValue } = useFormContext();
  const metric: unknown = useWatch({ name: `${of}PeriodMetric` });
  const label = (name: string) => t(`${texts}.${name}`);
  const set = (name: string, value: unknown) => setValue(name, value, { shouldDirty: true });
  const clearDay = () => set(`${of}PeriodDetail`, "");
  return (
    <>
      <div className="grid gap-5 md:grid-cols-3">
        <InputSelectField
          name={`${of}PeriodMetric`}
          required
          markDirty
          label={label(`${of}PeriodMetric`)}
          options={useLeaveOptions(periodMetrics)}
          needUnregister={false}
          onChange={(chosen, commit) => {
            if (chosen === metric) return;
            clearDay();
            if (!countsFromHireDate(chosen)) set(hiring[of], false);
            commit();
          }}
        />
        <InputNumberField
          name={`${of}PeriodRange`}
          markDirty
          label={label(`${of}PeriodRange`)}
          InputProps={{ inputProps: { min: 1, max: longestLeavePeriod, step: 1 } }}
        />
        <DayField of={of} />
      </div>
      <SwitchField
        name={hiring[of]}
        markDirty
        label={label("fromHireDate")}
        disabled={!countsFromHireDate(metric)}
        onChange={(_event, _isOn, commit) => {
          clearDay();
          commit();
        }}
      />
    </>
  );
}
