import type { FieldRef, PickerChangeHandlerContext } from "@mui/x-date-pickers/models";
import type { DateTime } from "luxon";
import { useImperativeHandle, useRef, useState, type KeyboardEvent, type Ref } from "react";
import type { DateValue } from "#core/dates/dateTime.ts";
import { DateTime as Dates } from "#core/dates/luxon.ts";
import { afterPress } from "./afterPress.ts";

/** What the form is given for it: no rule accepts this as a date, or as none. */
const refused = Dates.invalid("refused");

/** How the form moves the focus to a date. */
export type DateHandle = { focus: () => void };

/**
 * A date that is changed by keyboard is another one after each digit, and none of those is meant: the form gets what stands
 * there once the field is left, or at once what is chosen in the calendar. Of a half-typed date the picker tells nobody, and
 * one of the year 91 it takes for a date: for both the form gets a date that is none, while the picker goes on showing what
 * was typed.
 */
export function useTypedDate(
  value: DateValue,
  onPick: (value: DateTime | null) => void,
  onBlur: () => void,
  inputRef: Ref<DateHandle>,
  isOutside: (date: DateTime) => boolean = () => false,
) {
  const fieldRef = useRef<FieldRef<DateTime | null>>(null);
  /** What stands in the field as long as the form has something else. */
  const [typed, setTyped] = useState<{ date: DateValue; isLeft?: boolean }>();
  const isRefused = value === refused;
  const shown = typed && (isRefused || !typed.isLeft) ? typed.date : isRefused ? null : value;
  // a form moves it to a wrong field twice; the picker's own input would lose the marked day by that, and the first digit with it
  useImperativeHandle(inputRef, () => ({ focus: () => fieldRef.current?.setSelectedSections(0) }), []);

  function pick(date: DateTime | null) {
    setTyped(undefined);
    onPick(date);
  }
  const change = (date: DateTime | null, { source }: Pick<PickerChangeHandlerContext<unknown>, "source">) =>
    source === "view" ? pick(date) : setTyped({ date });

  function leave() {
    const parts = fieldRef.current!.getSections().map((section) => section.value !== "");
    const isHalf = parts.includes(true) && parts.includes(false);
    if (isHalf || (Dates.isDateTime(shown) && shown.isValid && isOutside(shown)))
      afterPress(() => {
        setTyped({ date: shown, isLeft: true });
        if (!isRefused) onPick(refused);
      });
    else if (isRefused || (typed && !typed.isLeft)) afterPress(() => pick(shown as DateTime | null));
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
  return { fieldRef, shown, isRefused, pick, change, leave, goOn };
}
