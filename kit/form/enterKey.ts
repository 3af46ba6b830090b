import type { KeyboardEvent } from "react";

/** Checks for elements that use Enter: buttons, links, text areas and editable text, except the editable sections of a date field. */
const handlesEnter = (element: HTMLElement) =>
  !!element.closest("textarea, button, a[href], summary") || (element.isContentEditable && !element.closest(".MuiPickersInputBase-root"));

/** Checks whether the surrounding form ignores Enter. Controls that submit forms on Enter must not submit such a form. */
export const ignoresEnter = (element: Element) => !!element.closest("form[data-leaves-enter]");

function stopEnter(event: KeyboardEvent<HTMLFormElement>) {
  const target = event.target as HTMLElement;
  // React also forwards events of menus and calendars, which are rendered in portals.
  if (!event.currentTarget.contains(target)) return;
  if (/^(Numpad)?Enter$/.test(event.code) && !event.shiftKey && !handlesEnter(target)) event.preventDefault();
}

/** Props of forms that only their button submits. */
export const withoutEnter = { onKeyDown: stopEnter, "data-leaves-enter": true };
