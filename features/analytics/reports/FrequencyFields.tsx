/*
 * Holds the inputs that decide when a schedule creates its reports. FrequencyFields edits the
 * unit, the count and the day within the unit, and FirstReportField watches the unit and the day
 * to propose a matching start date. They share no props and communicate through the form's values.
 * The calendar arithmetic is in dates.ts, whose isReportDay and nextReportDay must agree, or the
 * field would propose a day that it also disables.
 */
import { useRef } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { AnalyticsFrequency } from "#common/records/analyticSchedule.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { leavePeriodOptions, leaveWeekdayOptions } from "#features/leave/public.ts";
import { useToday } from "#features/users/public.ts";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { DateField } from "#kit/form/DateField.tsx";
import { toDay } from "#kit/form/day.ts";
import { DaysMonthsPicker } from "#kit/form/DaysMonthsPicker.tsx";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import type { PeriodDay } from "#kit/form/periodDay.ts";
import { useHasError } from "#kit/form/useFieldState.ts";
import { defaultPeriodDays, isReportDay, nextReportDay } from "./dates.ts";

const texts = "analytics.reports:components.form.fieldLabel";
const setValueOptions = { shouldDirty: true, shouldValidate: true } as const;

/** Returns options for the unit of a period, shortest first. Leave periods have the same options and texts. */
export function usePeriodOptions() {
  const { t } = useTranslation("leave");
  // `toReversed` returns a new array, so the list shared with the leave feature keeps its own
  // order.
  return leavePeriodOptions.toReversed().map(({ label, value }) => ({ value, label: t(label) }));
}

const from1To = (max: number) => ({ inputProps: { min: 1, max, step: 1 } });
/**
 * The upper limit equals `maxCount` in rules.ts; change both together, or the input and the
 * validation will disagree.
 */
export const countInputProps = from1To(1000);
/**
 * Day 31 is accepted for any month, because a short month has its report on its last day: in June,
 * 31 means June 30.
 */
const dayInputProps = from1To(31);

/** Selects the day of the period on which a report is created. */
function PeriodDayField({ metric }: { metric: AnalyticsFrequency | "" }) {
  const { t } = useTranslation(["analytics.reports", "leave"]);
  // One form value serves every unit, but its shape varies: a string for weekly and monthly, an
  // object with day and month for yearly, and null for daily. Each control below can handle just
  // its own shape.
  const name = "frequencyValueDetails";
  const label = t(`${texts}.${name}`);
  const hasError = useHasError(name);
  if (metric === "monthly")
    return (
      <InputNumberField
        name={name}
        required
        markDirty
        label={
          <span className="inline-flex items-center gap-1">
            {label}
            <TooltipIcon title={t(`${texts}.frequencyValueDetailsTooltip`)} className={hasError ? "text-error" : "text-inherit"} />
          </span>
        }
        InputProps={dayInputProps}
      />
    );
  if (metric === "yearly") return <DaysMonthsPicker name={name} required markDirty label={label} />;
  // An empty unit also ends up here, and gets the same disabled field without options as a daily
  // one.
  const isWeekly = metric === "weekly";
  // daily reports have no day to select, so the field is disabled
  return (
    <InputSelectField
      name={name}
      required={isWeekly}
      disabled={!isWeekly}
      markDirty
      needUnregister={false}
      label={isWeekly ? t(`${texts}.frequencyValueDetailsWeekly`) : label}
      options={isWeekly ? leaveWeekdayOptions.map((option) => ({ ...option, label: t(option.label) })) : []}
    />
  );
}

/** Selects how often reports are created. */
export function FrequencyFields() {
  const { t } = useTranslation("analytics.reports");
  const { setValue } = useFormContext();
  const options = usePeriodOptions();
  const metric: AnalyticsFrequency | "" = useWatch({ name: "frequencyMetric" });
  return (
    <div className="grid items-start gap-x-5 gap-y-4 sm:grid-cols-3">
      <InputSelectField
        name="frequencyMetric"
        required
        markDirty
        needUnregister={false}
        label={t(`${texts}.frequencyMetric`)}
        options={options}
        onChange={(value, commit) => {
          // Selecting the current unit again must not reset the day that the user has already
          // chosen.
          if (value === metric) return;
          // The old day rarely fits the new unit: going from yearly to weekly has to turn an
          // object into "0". It is replaced before the unit is committed, so the next control does
          // not start with a value of the wrong shape.
          setValue("frequencyValueDetails", defaultPeriodDays[value as AnalyticsFrequency], setValueOptions);
          commit();
        }}
      />
      <InputNumberField name="frequencyValue" required markDirty label={t(`${texts}.frequencyValue`)} InputProps={countInputProps} />
      <PeriodDayField metric={metric} />
    </div>
  );
}

/** Selects the date of the first report. Suggests a new date when the frequency changes, or when the selected date has passed. */
export function FirstReportField() {
  const { t } = useTranslation("analytics.reports");
  const { getValues, setValue } = useFormContext();
  const today = useToday();
  const [regular, metric, periodDay]: [boolean, AnalyticsFrequency | "", PeriodDay] = useWatch({
    name: ["regular", "frequencyMetric", "frequencyValueDetails"],
  });
  // A schedule that runs once ignores any unit left in the form, so it is offered today and no
  // weekday or date is disabled.
  const frequency = regular ? metric : "";
  // A yearly day is an object, so the values are compared as text. A new object with the same day
  // and month does not count as a change.
  const frequencyKey = JSON.stringify([regular, metric, periodDay]);
  // Starts with the current key, so a date that is already in the form survives mounting as long
  // as it has not passed.
  const previousKey = useRef(frequencyKey);
  useEffectOn(() => {
    const selectedDay = toDay(getValues("firstReportDate"));
    const isUpcoming = selectedDay && selectedDay >= today;
    // Both conditions are needed. With an unchanged frequency, a selected date of today or later
    // is the user's choice and stays; a missing or past one is replaced.
    if (previousKey.current === frequencyKey && isUpcoming) return;
    previousKey.current = frequencyKey;
    // With today at 2026-06-10, monthly on day "10" proposes 2026-07-10, because today does not
    // count as a match except for daily reports.
    setValue("firstReportDate", frequency ? nextReportDay(today, frequency, periodDay) : today, setValueOptions);
  }, [frequencyKey, today]);
  return (
    <DateField
      name="firstReportDate"
      required
      markDirty
      className="sm:w-1/3 sm:pr-3"
      label={t(`${texts}.${regular ? "firstReportDate" : "reportDate"}`)}
      minDateTime={today}
      shouldDisableDate={(day) => !!frequency && !isReportDay(toDay(day)!, frequency, periodDay)}
    />
  );
}
