/*
 * Lets the user type or select a date with a time in a given zone and hands it to the form through
 * `onPick`. As with the day picker, `useTypedDate` holds typed input back until blur or Enter and
 * supplies the value to show. Here that value is a moment, so it is converted to the zone instead
 * of keeping its written day. An error text of its own appears when the caller gives no message.
 */
import { DateTimePicker, type DateTimePickerProps } from "@mui/x-date-pickers/DateTimePicker";
import type { DateTime } from "luxon";
import { useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { toDateTime, type DateValue } from "#core/dates/dateTime.ts";
import { DateTime as Dates } from "#core/dates/luxon.ts";
import { PickerLocale } from "./PickerLocale.tsx";
import { pickerPopper, pickerSlots, pickerTextField, type PickerStyle } from "./pickerProps.tsx";
import { useTypedDate } from "./useTypedDate.ts";

export type DateTimePickerInputProps = PickerStyle &
  Omit<DateTimePickerProps, "value" | "defaultValue" | "onChange" | "label" | "timezone" | "minDateTime"> & {
    value: DateValue;
    onPick: (value: DateTime | null) => void;
    /**
     * Takes the place of the picker's `timezone` and is required, because the time shown depends
     * on it.
     */
    zone: string;
    minDateTime?: DateValue;
  };

/** Converts a value to a date-time in the zone. Text without a time is midnight in that zone. */
function toPickerTime(value: DateValue, zone: string) {
  if (!value) return null;
  // "2024-05-01" is a day; "2024-05-01T10:00" is not.
  const isDay = typeof value === "string" && !value.includes("T");
  // A value with a time keeps its moment while the clock moves: 10:00 UTC reads 13:00 in Kyiv in
  // summer.
  return isDay ? Dates.fromISO(value, { zone }) : toDateTime(value).setZone(zone);
}

export function DateTimePickerInput({ value, onPick, zone, minDateTime, ...props }: DateTimePickerInputProps) {
  const { required, placeholder, isInvalid, isChanged, message, scrollRef, inputRef, onBlur, textFieldProps, slotProps, ...picker } = props;
  const { t } = useTranslation("core");
  // Follows the picker's own validation; any other result, including no error, sets it back to
  // false.
  const [isInvalidDate, setInvalidDate] = useState(false);
  const { fieldRef, shownDate, isRejected, handleChange, handleBlur, handleKeyDown } = useTypedDate({ value, onPick, onBlur, inputRef });
  const time = useMemo(() => toPickerTime(shownDate, zone), [shownDate, zone]);
  // Both are needed: when the form holds the refused date but nothing typed is left to show, the
  // picker gets an empty value and reports no invalid date.
  const errorText = isInvalidDate || isRejected ? t("core:components.dateTimeField.incorrect") : undefined;
  return (
    <PickerLocale>
      <DateTimePicker
        ampm={false}
        closeOnSelect
        {...picker}
        timezone={zone}
        value={time}
        minDateTime={toPickerTime(minDateTime, zone)!}
        onChange={handleChange}
        onError={(error) => setInvalidDate(error === "invalidDate")}
        slots={{ ...pickerSlots, ...picker.slots }}
        slotProps={{
          ...slotProps,
          popper: { ...pickerPopper, ...slotProps?.popper },
          field: { fieldRef, ...slotProps?.field },
          textField: pickerTextField({
            label: picker.label,
            required,
            placeholder,
            isInvalid,
            isChanged,
            message: message ?? errorText,
            scrollRef,
            onBlur: handleBlur,
            onKeyDown: handleKeyDown,
            textFieldProps,
          }),
        }}
      />
    </PickerLocale>
  );
}
