/*
 * Edits a timetable in the common dictionary form, extended by one hours field for each week day.
 * On saving, `toBody` turns the numbers into strings.
 */
import type { Timetable } from "#common/records/timetable.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { WeekDaysField } from "./WeekDaysField.tsx";

/** Converts hours to strings, as the service expects. */
const toBody = (values: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [name, typeof value === "number" ? String(value) : value]));

/**
 * A value of 7.5 is sent as "7.5" and 0 as "0", while the name and other values that are not
 * numbers pass unchanged.
 */
export const TimetablesForm = (props: RecordFormProps<Timetable>) => (
  <DictionaryForm {...props} toBody={toBody}>
    <WeekDaysField markDirty />
  </DictionaryForm>
);
