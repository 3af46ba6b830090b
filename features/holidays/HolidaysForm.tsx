/*
 * Binds the holiday calendar record to the common dictionary form, adding a card for its days.
 * Stored days become form rows through toRows on the way in, and toSentDays turns them back into
 * the body to send.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { holiday, holidayDay } from "#common/records/holiday.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { FormCard } from "#kit/form/FormFrame.tsx";
import { toRows, toSentDays, type DayRow } from "./days.ts";
import { HolidaysDaysField } from "./HolidaysDaysField.tsx";
import type { HolidayEntry } from "./store.ts";

const texts = "components.forms.validation";
/**
 * Leaves holidayId out of the row schema, since the rows made by toRows do not carry it.
 */
const { holidayId: _, ...dayFields } = holidayDay.fields;
/**
 * The days entry comes after the spread, so it replaces any entry of that name from the record.
 */
const schema = v.looseObject({
  ...recordSchema(holiday, "holidays", texts).entries,
  days: v.pipe(
    v.array(recordSchema({ fields: dayFields }, "holidays", `${texts}.holidayDays`)),
    v.minLength(1, `holidays:${texts}.days.min`),
  ),
});

export function HolidaysForm(props: RecordFormProps<HolidayEntry>) {
  const { t } = useTranslation("holidays");
  // Fixed when the form mounts, so rows and date limits keep the same year even if the form stays
  // open over New Year.
  const [year] = useState(() => new Date().getFullYear());
  const isEdit = props.mode === "edit";
  return (
    <DictionaryForm
      {...props}
      schema={schema}
      rows={{ empty: { days: [] }, of: ({ days }) => ({ days: toRows(days ?? [], year) }) }}
      toBody={({ days, ...values }) => (days ? { ...values, days: toSentDays(days as DayRow[], { withIds: isEdit }) } : values)}
      cards={
        <FormCard title={t("holidays:components.form.sectionTitle.days")} required>
          <HolidaysDaysField year={year} />
        </FormCard>
      }
    />
  );
}
