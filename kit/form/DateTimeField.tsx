import type { DateTime } from "luxon";
import { Suspense } from "react";
import { useFormContext } from "react-hook-form";
import type { DateValue } from "#core/dates/dateTime.ts";
import { lazyNamed } from "#core/lazy.ts";
import { clockTime, parseDate } from "../text/dates.ts";
import type { ChangeRule } from "./dirtyState.ts";
import { ClosedDate } from "./dates/ClosedDate.tsx";
import type { DateTimePickerInputProps } from "./dates/DateTimePickerInput.tsx";
import { formatDay } from "./day.ts";
import { useField, type FieldOptions } from "./useField.ts";

const DateTimePickerInput = lazyNamed(() => import("./dates/DateTimePickerInput.tsx"), "DateTimePickerInput");

/** Props of the picker that the field sets itself. */
type OwnProps = "value" | "onPick" | "zone" | "isInvalid" | "isChanged" | "message" | "scrollRef" | "inputRef" | "onBlur" | "name";

type DateTimeFieldProps = Omit<FieldOptions, "markDirty"> &
  Omit<DateTimePickerInputProps, OwnProps> & {
    /** Displayed while the field is empty. */
    defaultValue?: DateValue;
    /** Time zone of the displayed value. Defaults to UTC. */
    zone?: string;
    /** Fields to validate after a change. */
    trigger?: string | string[];
    onSetDate?: (value: DateTime | null) => void;
  };

function formatTimestamp(value: DateValue, zone: string) {
  const timestamp = value ? parseDate(value) : undefined;
  // Contains the local time as if it were UTC, so that `toISOString` returns it.
  const localDate = new Date(timestamp ? clockTime(timestamp, zone) : Number.NaN);
  if (Number.isNaN(localDate.valueOf())) return "";
  const text = localDate.toISOString();
  return `${formatDay(text)} ${text.slice(11, 16)}`;
}

const timeOf = (value: unknown) => (value ? parseDate(value as DateValue)?.time : undefined);
const differsAsTimestamp: ChangeRule = (value, initial) => timeOf(value) !== timeOf(initial);

/** Field for a timestamp. The form contains text or a date-time in any zone; the field shows it in `zone`. */
export function DateTimeField(props: DateTimeFieldProps) {
  const { name, scrollToError, defaultValue, zone = "UTC", trigger, onSetDate, ...picker } = props;
  const { label, required, placeholder, disabled, readOnly, className } = picker;
  const form = useFormContext();
  // With null as the default value, the form stores nothing for an empty field.
  const { field, scrollRef, isInvalid, message } = useField<DateValue>({ name, required, scrollToError }, null, differsAsTimestamp);
  const value = field.value || defaultValue;

  function selectTime(timestamp: DateTime | null) {
    field.onChange(timestamp);
    if (trigger) void form.trigger(trigger);
    onSetDate?.(timestamp);
  }
  // Props of the field until the picker has loaded.
  const closedProps = { ref: scrollRef, label, required, placeholder, disabled, readOnly, className, isInvalid, message };
  return (
    <Suspense fallback={<ClosedDate {...closedProps} text={formatTimestamp(value, zone)} />}>
      <DateTimePickerInput
        {...picker}
        {...{ scrollRef, isInvalid, message, value, zone }}
        inputRef={field.ref}
        onBlur={field.onBlur}
        onPick={selectTime}
      />
    </Suspense>
  );
}
