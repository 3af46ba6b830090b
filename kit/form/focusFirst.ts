/** Focuses the first field of new content, except on phones, where the keyboard would cover it. */
export function focusFirst(container: HTMLElement | null, fields: string) {
  if (!container || container.contains(document.activeElement) || matchMedia("(pointer: coarse)").matches) return;
  const found = [...container.querySelectorAll<HTMLElement>(fields)].find((field) => !field.matches(":disabled, [aria-hidden=true]"));
  found?.focus({ preventScroll: true });
}
