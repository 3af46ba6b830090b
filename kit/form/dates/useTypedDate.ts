import type { FieldRef, FieldSection, PickerChangeHandlerContext } from "@mui/x-date-pickers/models";
import type { DateTime } from "luxon";
import { useImperativeHandle, useRef, useState, type KeyboardEvent, type Ref } from "react";
import { leapYearFrom } from "#common/calendarDays.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { DateTime as Dates } from "#core/dates/luxon.ts";
import { afterPointerUp } from "./afterPointerUp.ts";

/** Invalid date for the form, which no validation rule accepts. */
const invalidDate = Dates.invalid("refused");

/** Returns the typed date. Formats without a year accept 29 February in every year. */
function completeDate(date: DateTime | null, sections: FieldSection[]): DateTime | null {
  if (!date || date.isValid || sections.some(({ type }) => type === "year")) return date;
  const isLeapDay = sections.every(({ type, value }) => Number(value) === (type === "day" ? 29 : 2));
  return isLeapDay ? Dates.utc(leapYearFrom(Dates.utc().year), 2, 29) : date;
}

/** Handle by which the form focuses a date field. */
export type DateHandle = { focus: () => void };

type TypedDateOptions = {
  /** Value in the form. */
  value: DateValue;
  /** Stores a value in the form. */
  onPick: (value: DateTime | null) => void;
  onBlur: () => void;
  inputRef: Ref<DateHandle>;
  isOutOfRange?: (date: DateTime) => boolean;
};

/**
 * Passes a typed date to the form only on blur or Enter, because each digit creates another valid date. A date selected in the calendar is passed
 * immediately. For an incomplete date, including years such as 91, the form gets an invalid date, while the field still shows the typed text.
 */
export function useTypedDate({ value, onPick, onBlur, inputRef, isOutOfRange = () => false }: TypedDateOptions) {
  const fieldRef = useRef<FieldRef<DateTime | null>>(null);
  /** Displayed value while it differs from the form's. */
  const [typed, setTyped] = useState<{ date: DateValue; isBlurred?: boolean }>();
  /** Whether the typed date was incomplete or out of range, so that the form contains the invalid date. */
  const isRejected = value === invalidDate;
  // After the user has left the field, it shows the typed date only if that was rejected. Otherwise, it shows the form's value.
  const showsTyped = typed && (isRejected || !typed.isBlurred);
  let shownDate = isRejected ? null : value;
  if (showsTyped) shownDate = typed.date;
  // The form calls `focus` twice. Focusing the picker's input twice would deselect its first section, and the first digit would be lost.
  useImperativeHandle(inputRef, () => ({ focus: () => fieldRef.current?.setSelectedSections(0) }), []);

  function pick(date: DateTime | null) {
    setTyped(undefined);
    onPick(date);
  }
  const handleChange = (date: DateTime | null, { source }: Pick<PickerChangeHandlerContext<unknown>, "source">) =>
    source === "view" ? pick(date) : setTyped({ date });

  const isNewDate = typed && !typed.isBlurred;
  const pickTyped = () => pick(completeDate(shownDate as DateTime | null, fieldRef.current!.getSections()));
  function canPickTyped() {
    const filled = fieldRef.current!.getSections().map((section) => section.value !== "");
    const isIncomplete = filled.includes(true) && filled.includes(false);
    const isOutside = Dates.isDateTime(shownDate) && shownDate.isValid && isOutOfRange(shownDate);
    return !isIncomplete && !isOutside;
  }
  function handleBlur() {
    if (!canPickTyped())
      afterPointerUp(() => {
        setTyped({ date: shownDate, isBlurred: true });
        if (!isRejected) onPick(invalidDate);
      });
    else if (isRejected || isNewDate) afterPointerUp(pickTyped);
    onBlur();
  }

  /** Section in which the last digit was typed. */
  const lastTypedSection = useRef<number | null>(null);
  /** Accepts the typed date on Enter, and moves to the next section after a separator, as in "1.2.1990", unless the picker has moved. */
  function handleKeyDown(event: KeyboardEvent) {
    if (event.key === "Enter" && isNewDate && canPickTyped()) pickTyped();
    const field = fieldRef.current!;
    const active = field.getActiveSectionIndex();
    if (active === null) return;
    const isDigit = /^\d$/.test(event.key);
    const isSeparator = /^[ ./,:-]$/.test(event.key);
    if (isDigit) lastTypedSection.current = active;
    if (!isSeparator) return;
    event.preventDefault();
    if (active === lastTypedSection.current && active + 1 < field.getSections().length) field.setSelectedSections(active + 1);
  }
  return { fieldRef, shownDate, isRejected, pick, handleChange, handleBlur, handleKeyDown };
}
