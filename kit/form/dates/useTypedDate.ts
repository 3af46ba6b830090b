import type { FieldRef, PickerChangeHandlerContext } from "@mui/x-date-pickers/models";
import type { DateTime } from "luxon";
import { useImperativeHandle, useRef, useState, type KeyboardEvent, type Ref } from "react";
import type { DateValue } from "#core/dates/dateTime.ts";
import { DateTime as Dates } from "#core/dates/luxon.ts";
import { afterPointerUp } from "./afterPointerUp.ts";

/** Invalid date for the form, which no validation rule accepts. */
const invalidDate = Dates.invalid("refused");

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
  isOutOfRange: (date: DateTime) => boolean = () => false,
) {
  const fieldRef = useRef<FieldRef<DateTime | null>>(null);
  /** Displayed value while it differs from the form's. */
  const [typed, setTyped] = useState<{ date: DateValue; isBlurred?: boolean }>();
  const isRejected = value === invalidDate;
  // After leaving the field, the typed date stays only if the form has rejected it.
  const showsTyped = typed && (isRejected || !typed.isBlurred);
  const shown = showsTyped ? typed.date : isRejected ? null : value;
  // Focuses the first section. The form calls this twice, and focusing the picker's input directly would deselect the section and lose the
  // first digit.
  useImperativeHandle(inputRef, () => ({ focus: () => fieldRef.current?.setSelectedSections(0) }), []);

  function pick(date: DateTime | null) {
    setTyped(undefined);
    onPick(date);
  }
  const change = (date: DateTime | null, { source }: Pick<PickerChangeHandlerContext<unknown>, "source">) =>
    source === "view" ? pick(date) : setTyped({ date });

  function handleBlur() {
    const filled = fieldRef.current!.getSections().map((section) => section.value !== "");
    const isIncomplete = filled.includes(true) && filled.includes(false);
    if (isIncomplete || (Dates.isDateTime(shown) && shown.isValid && isOutOfRange(shown)))
      afterPointerUp(() => {
        setTyped({ date: shown, isBlurred: true });
        if (!isRejected) onPick(invalidDate);
      });
    else if (isRejected || (typed && !typed.isBlurred)) afterPointerUp(() => pick(shown as DateTime | null));
    onBlur();
  }

  /** Section in which the last digit was typed. */
  const lastTypedSection = useRef<number | null>(null);
  /** Moves to the next section after a separator, as in "1.2.1990", unless the picker has already moved. */
  function handleKeyDown(event: KeyboardEvent) {
    const field = fieldRef.current!;
    const active = field.getActiveSectionIndex();
    if (active === null) return;
    if (/^\d$/.test(event.key)) lastTypedSection.current = active;
    if (!/^[ ./,:-]$/.test(event.key)) return;
    event.preventDefault();
    if (active === lastTypedSection.current && active + 1 < field.getSections().length) field.setSelectedSections(active + 1);
  }
  return { fieldRef, shown, isRejected, pick, change, handleBlur, handleKeyDown };
}
