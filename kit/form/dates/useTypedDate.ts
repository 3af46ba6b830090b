import type { FieldRef, PickerChangeHandlerContext } from "@mui/x-date-pickers/models";
import type { DateTime } from "luxon";
import { useImperativeHandle, useRef, useState, type KeyboardEvent, type Ref } from "react";
import type { DateValue } from "#core/dates/dateTime.ts";
import { DateTime as Dates } from "#core/dates/luxon.ts";
import { afterPress } from "./afterPress.ts";

/** Invalid date for the form, which no validation rule accepts. */
const refused = Dates.invalid("refused");

/** Handle by which the form focuses a date field. */
export type DateHandle = { focus: () => void };

/**
 * Holds back typed dates, because each digit creates another valid date. The form receives the value on blur, or immediately when selected
 * in the calendar. Incomplete dates, including years such as 91, are passed as invalid, while the picker keeps the typed text.
 */
export function useTypedDate(
  value: DateValue,
  onPick: (value: DateTime | null) => void,
  onBlur: () => void,
  inputRef: Ref<DateHandle>,
  isOutside: (date: DateTime) => boolean = () => false,
) {
  const fieldRef = useRef<FieldRef<DateTime | null>>(null);
  /** Displayed value while it differs from the form's. */
  const [typed, setTyped] = useState<{ date: DateValue; isLeft?: boolean }>();
  const isRefused = value === refused;
  const shown = typed && (isRefused || !typed.isLeft) ? typed.date : isRefused ? null : value;
  // Focuses the first section. The form calls this twice, and focusing the picker's input directly would deselect the section and lose the
  // first digit.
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

  /** Section in which the last digit was typed. */
  const typedIn = useRef<number | null>(null);
  /** Moves to the next section after a separator, as in "1.2.1990", unless the picker has already moved. */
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
