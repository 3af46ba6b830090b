/*
 * Lets the user type, paste or select a day and hands it to the form through `onPick`.
 * `useTypedDate` holds typed input back and decides which value is shown; that value is then
 * turned into a date in the picker's zone. Changes, blur and keys go back to the hook, while
 * pasting and clearing call its `pick` directly and so reach the form at once.
 */
import { DatePicker, type DatePickerProps } from "@mui/x-date-pickers/DatePicker";
import type { DateTime } from "luxon";
import { useMemo, type ClipboardEvent } from "react";
import { useTranslation } from "react-i18next";
import { MAX_DATE, MIN_DATE, type DateValue } from "#core/dates/dateTime.ts";
import { DateTime as Dates } from "#core/dates/luxon.ts";
import { toDay } from "../day.ts";
import { PickerLocale } from "./PickerLocale.tsx";
import { pickerPopper, pickerSlots, pickerTextField, type PickerStyle } from "./pickerProps.tsx";
import { useTypedDate } from "./useTypedDate.ts";

export type DatePickerInputProps = PickerStyle &
  Omit<DatePickerProps, "value" | "defaultValue" | "onChange" | "minDate" | "maxDate" | "label"> & {
    value: DateValue;
    onPick: (value: DateTime | null) => void;
    minDateTime?: DateValue;
    maxDateTime?: DateValue;
    allowClear?: boolean;
    titleClear?: string;
  };

/** Returns midnight of the day in the picker's zone. Invalid values stay invalid. */
function toPickerDay(value: DateValue, zone: string) {
  if (!value) return null;
  // `keepLocalTime` keeps the day as written: 2024-05-01T00:00+03:00 becomes 2024-05-01T00:00 in
  // UTC. A plain zone change would give 21:00 on 30 April, and the picker would show the day
  // before.
  if (Dates.isDateTime(value)) return value.isValid ? value.setZone(zone, { keepLocalTime: true }) : value;
  // "2024-05-01T23:30:00-05:00" is cut to "2024-05-01" before it is read. Text without a day, such
  // as "soon", is parsed whole and gives an invalid date, not an empty one.
  return Dates.fromISO(toDay(value) ?? String(value), { zone });
}

/** Date formats accepted on paste. */
const pasteFormats = ["d/M/yyyy", "d.M.yyyy", "d-M-yyyy", "yyyy-MM-dd"];

export function DatePickerInput(props: DatePickerInputProps) {
  const { value, onPick, minDateTime, maxDateTime, allowClear = false, titleClear = "", label, timezone = "UTC", ...rest } = props;
  // These are taken out so that `picker` holds just what the date picker itself understands; the
  // rest goes to the text field, to the hook or into the merged slot props.
  const {
    variant,
    required,
    placeholder,
    isInvalid,
    isChanged,
    message,
    scrollRef,
    inputRef,
    onBlur,
    textFieldProps,
    slotProps,
    ...picker
  } = rest;
  const { t } = useTranslation("core");
  const { fieldRef, shownDate, pick, handleChange, handleBlur, handleKeyDown } = useTypedDate({
    value,
    onPick,
    onBlur,
    inputRef,
    // Looks at the year alone, so that a half-typed year is refused on blur. `minDateTime` and
    // `maxDateTime` play no part in this check.
    isOutOfRange: ({ year }) => year < MIN_DATE.year || year > MAX_DATE.year,
  });
  // Stays the same object across renders until the shown value or the zone changes.
  const day = useMemo(() => toPickerDay(shownDate, timezone), [shownDate, timezone]);
  function handlePaste(event: ClipboardEvent) {
    const text = event.clipboardData.getData("text").trim();
    // The first format that fits wins, and the day comes before the month: "5/4/2024" is 5 April.
    const pastedDay = pasteFormats.map((format) => Dates.fromFormat(text, format, { zone: timezone })).find(({ isValid }) => isValid);
    // Other text, or a field that can't be edited, leaves the event alone for the picker to
    // handle.
    if (!pastedDay || picker.disabled || picker.readOnly) return;
    event.preventDefault();
    // The handler runs in the capture phase, so stopping here keeps the picker's own sections from
    // also taking in the text.
    event.stopPropagation();
    pick(pastedDay);
  }
  const clearLabel = titleClear || t("core:components.inputSelectField.buttons.clear");
  return (
    <PickerLocale>
      <DatePicker
        closeOnSelect
        {...picker}
        label={label}
        timezone={timezone}
        value={day}
        onChange={handleChange}
        minDate={toPickerDay(minDateTime || MIN_DATE, timezone)!}
        maxDate={toPickerDay(maxDateTime || MAX_DATE, timezone)!}
        slots={{ ...pickerSlots, ...picker.slots }}
        slotProps={{
          ...slotProps,
          popper: { ...pickerPopper, ...slotProps?.popper },
          textField: pickerTextField({
            variant,
            isEmpty: !day,
            label,
            required,
            placeholder,
            isInvalid,
            isChanged,
            message,
            scrollRef,
            onBlur: handleBlur,
            onKeyDown: handleKeyDown,
            textFieldProps: { ...textFieldProps, onPasteCapture: handlePaste },
          }),
          field: { clearable: allowClear, onClear: () => pick(null), fieldRef, ...slotProps?.field },
          // The icon shows `titleClear` as a tooltip, which replaces the title of the button.
          clearButton: { title: "", "aria-label": clearLabel, ...slotProps?.clearButton },
          clearIcon: { titleClear } as object,
          toolbar: { hidden: true, ...slotProps?.toolbar },
          actionBar: { actions: allowClear ? ["clear"] : [], ...slotProps?.actionBar },
        }}
      />
    </PickerLocale>
  );
}
