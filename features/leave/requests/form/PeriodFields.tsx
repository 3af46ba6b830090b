import type { DateTime } from "luxon";
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { LeavePolicy } from "#common/records/leavePolicy.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { DateField } from "#kit/form/DateField.tsx";
import { toDay } from "#kit/form/day.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import type { Work } from "../requests.ts";
import { availableParts, partUnit } from "./values.ts";

const texts = "leave.requests:components.form.fieldLabel";

export type Limits = { minDateTime?: string | undefined; maxDateTime?: string | undefined };

/** Selects the first and last day. If the first day is moved after the last one, both become the same. */
export function PeriodFields(limits: Limits) {
  const { t } = useTranslation("leave");
  const { getValues, setValue, watch } = useFormContext();
  const startDate: DateValue = watch("startDate");
  function updateEndDate(day: DateTime | null, commit: () => void) {
    const [from, to] = [toDay(day), toDay(getValues("endDate"))];
    // sets the last day before `commit` sets the first, which is validated against the last
    if (from && (!to || to < from)) setValue("endDate", from, { shouldDirty: true });
    commit();
  }
  return (
    <>
      <DateField name="startDate" required markDirty label={t(`${texts}.start`)} trigger="endDate" onChange={updateEndDate} {...limits} />
      <DateField name="endDate" required markDirty label={t(`${texts}.end`)} trigger="startDate" minDateTime={toDay(startDate)} />
    </>
  );
}

type PartFieldsProps = {
  rules?: LeavePolicy["rules"] | undefined;
  /** The employee's working hours and holidays; undefined until they are loaded. */
  work?: Work | undefined;
  limits: Limits;
};

/** Selects a single day, and the part of it. */
export function PartFields({ rules, work, limits }: PartFieldsProps) {
  const { t } = useTranslation("leave");
  const { watch, setValue } = useFormContext();
  const date: DateValue = watch("timeOffDate");
  const unit = partUnit(rules);
  const parts = availableParts(rules, date, work).map(String);
  const isDayOff = !!work && !!toDay(date) && parts.length === 0;
  function updatePart(day: DateTime | null, commit: () => void) {
    commit();
    const available = availableParts(rules, day, work).map(String);
    if (!available.includes(watch("value"))) setValue("value", available[0] ?? "", { shouldDirty: true, shouldValidate: true });
  }
  return (
    <>
      <DateField name="timeOffDate" required markDirty label={t(`${texts}.timeOff`)} onChange={updatePart} {...limits} />
      <InputSelectField
        name="value"
        required
        markDirty
        needUnregister={false}
        label={t(`${texts}.${unit}`)}
        disabled={isDayOff}
        errorMessage={isDayOff ? t("leave.requests:components.forms.validation.dayOff") : undefined}
        options={parts.map((value) => ({ value, label: value }))}
      />
    </>
  );
}
