/** Focuses the first field of new content, except on phones, where the keyboard would cover it. */
export function focusFirst(place: HTMLElement | null, fields: string) {
  if (!place || place.contains(document.activeElement) || matchMedia("(pointer: coarse)").matches) return;
  const found = [...place.querySelectorAll<HTMLElement>(fields)].find((field) => !field.matches(":disabled, [aria-hidden=true]"));
  found?.focus({ preventScroll: true });
}
