/** Focuses the first usable field that matches the selector, unless the container already has the focus. */
export function focusFirst(container: HTMLElement | null, selector: string) {
  if (!container || container.contains(document.activeElement)) return;
  // On touch devices, the keyboard would cover the content.
  if (matchMedia("(pointer: coarse)").matches) return;
  const fields = [...container.querySelectorAll<HTMLElement>(selector)];
  fields.find((field) => !field.matches(":disabled, [aria-hidden=true]"))?.focus({ preventScroll: true });
}
