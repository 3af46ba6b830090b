import type { KeyboardEvent } from "react";

/**
 * Enter presses buttons and follows links. It writes a new line in texts, also in editable elements that are no text
 * areas; the parts of a date are none.
 */
const takesEnter = (element: HTMLElement) =>
  !!element.closest("textarea, button, a[href], summary") || (element.isContentEditable && !element.closest(".MuiPickersInputBase-root"));

/** For controls that submit the form they stand in by themselves. */
export const leavesEnter = (element: Element) => !!element.closest("form[data-leaves-enter]");

function stopEnter(event: KeyboardEvent<HTMLFormElement>) {
  const target = event.target as HTMLElement;
  // menus and calendars of a field lie elsewhere in the page, though their keys arrive here too
  if (!event.currentTarget.contains(target)) return;
  if (/^(Numpad)?Enter$/.test(event.code) && !event.shiftKey && !takesEnter(target)) event.preventDefault();
}

/** A form that Enter does not submit out of a field: only its button does. */
export const withoutEnter = { onKeyDown: stopEnter, "data-leaves-enter": true };
