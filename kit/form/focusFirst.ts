/** Focuses the first usable field that matches the selector, unless the container already has the focus. */
export function focusFirst(container: HTMLElement | null, selector: string) {
  if (!container || container.contains(document.activeElement)) return;
  // On touch devices, the keyboard would cover the content.
  if (matchMedia("(pointer: coarse)").matches) return;
  const fields = [...container.querySelectorAll<HTMLElement>(selector)];
  const field = fields.find((one) => !one.matches(":disabled, [aria-hidden=true]"));
  field?.focus({ preventScroll: true });
  // By default, the cursor is at the start of a text area.
  if (field instanceof HTMLTextAreaElement) field.setSelectionRange(field.value.length, field.value.length);
}
