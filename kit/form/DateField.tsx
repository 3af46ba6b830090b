import type { DateTime } from "luxon";
import { Suspense } from "react";
import { useFormContext } from "react-hook-form";
import type { DateValue } from "#core/dates/dateTime.ts";
import { lazyNamed } from "#core/lazy.ts";
import { ClosedDate } from "./dates/ClosedDate.tsx";
import type { DatePickerInputProps } from "./dates/DatePickerInput.tsx";
import { differsAsDay, formatDay } from "./day.ts";
import { useField, type ChangeHandler, type FieldOptions } from "./useField.ts";

// Loaded separately, since the picker is larger than all other fields together.
const DatePickerInput = lazyNamed(() => import("./dates/DatePickerInput.tsx"), "DatePickerInput");

/** Options that are passed on to the picker. */
type PickerOptions = Omit<
  DatePickerInputProps,
  "value" | "onPick" | "isInvalid" | "isChanged" | "message" | "scrollRef" | "inputRef" | "onBlur" | "name"
>;

export type DateFieldProps = FieldOptions &
  PickerOptions & {
    isLabelHidden?: boolean;
    /** Displayed while the field is empty. */
    defaultValue?: DateValue;
    /** No effect, because days have no time zone. */
    notToUTC?: boolean;
    /** Fields to validate after a change. */
    trigger?: string | string[];
    onChange?: ChangeHandler<DateTime | null>;
  };

/** Field for a calendar day. The form contains the service's value until a day is selected, then a date-time. `toDay` reads both. */
export function DateField(props: DateFieldProps) {
  const {
    name,
    required,
    markDirty,
    scrollToError,
    isLabelHidden,
    defaultValue,
    notToUTC: _notToUTC,
    trigger,
    onChange,
    ...picker
  } = props;
  const { variant, label, placeholder, disabled, readOnly, format, className } = picker;
  const form = useFormContext();
  const { field, scrollRef, isInvalid, isChanged, message } = useField<DateValue>(props, null, differsAsDay);
  const value = field.value || defaultValue;
  const shownLabel = isLabelHidden && !required ? undefined : label;

  function selectDay(day: DateTime | null) {
    const commit = () => {
      field.onChange(day);
      if (trigger) void form.trigger(trigger);
    };
    if (onChange) onChange(day, commit);
    else commit();
  }
  // Props of the field until the picker has loaded.
  const closedProps = {
    ref: scrollRef,
    variant,
    label: shownLabel,
    required,
    placeholder,
    disabled,
    readOnly,
    className,
    isInvalid,
    isChanged,
    message,
  };
  return (
    <Suspense fallback={<ClosedDate {...closedProps} text={formatDay(value, format)} />}>
      <DatePickerInput
        {...picker}
        {...{ required, scrollRef, isInvalid, isChanged, message, value }}
        label={shownLabel}
        inputRef={field.ref}
        onBlur={field.onBlur}
        onPick={selectDay}
      />
    </Suspense>
  );
}
