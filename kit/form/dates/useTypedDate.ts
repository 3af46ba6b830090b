import type { FieldRef } from "@mui/x-date-pickers/models";
import type { DateTime } from "luxon";
import { useImperativeHandle, useRef, useState, type KeyboardEvent, type Ref } from "react";
import type { DateValue } from "#core/dates/dateTime.ts";
import { DateTime as Dates } from "#core/dates/luxon.ts";

/** What the form is given for it: no rule accepts this as a date, or as none. */
const refused = Dates.invalid("refused");

/** How the form moves the focus to a date. */
export type DateHandle = { focus: () => void };

/**
 * Of a date that was only half typed a picker tells nobody, and the form would take it for none, or for an emptied one;
 * one of the year 91 it takes for a date. Whoever leaves the field like that is told: the form gets a date that is none,
 * while the picker goes on showing what was typed.
 */
export function useTypedDate(
  value: DateValue,
  onPick: (value: DateTime | null) => void,
  onBlur: () => void,
  inputRef: Ref<DateHandle>,
  isOutside: (date: DateTime) => boolean = () => false,
) {
  const fieldRef = useRef<FieldRef<DateTime | null>>(null);
  const [typed, setTyped] = useState<DateTime | null>(null);
  const isRefused = value === refused;
  const shown = isRefused ? typed : value;
  // a form moves it to a wrong field twice; the picker's own input would lose the marked day by that, and the first digit with it
  useImperativeHandle(inputRef, () => ({ focus: () => fieldRef.current?.setSelectedSections(0) }), []);

  function leave() {
    const parts = fieldRef.current!.getSections().map((section) => section.value !== "");
    const isHalf = parts.includes(true) && parts.includes(false);
    const outside = Dates.isDateTime(shown) && shown.isValid && isOutside(shown) ? shown : null;
    if (!isHalf && !outside) {
      if (isRefused) onPick(null);
    } else if (!isRefused) {
      setTyped(outside);
      onPick(refused);
    }
    onBlur();
  }

  /** In which part of the date the last digit was typed. */
  const typedIn = useRef<number | null>(null);
  /** "1.2.1990": a mark behind a digit leads on to the next part, unless the picker has gone there by itself. */
  function goOn(event: KeyboardEvent) {
    const field = fieldRef.current!;
    const at = field.getActiveSectionIndex();
    if (at === null) return;
    if (/^\d$/.test(event.key)) typedIn.current = at;
    if (!/^[ ./,:-]$/.test(event.key)) return;
    event.preventDefault();
    if (at === typedIn.current && at + 1 < field.getSections().length) field.setSelectedSections(at + 1);
  }
  return { fieldRef, shown, isRefused, leave, goOn };
}
