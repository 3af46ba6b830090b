import type { Id } from "#common/api.ts";

const prefix = "hiring-";
export const hiringButtonId = (id: Id) => prefix + id;

/**
 * Restores the focus if a change has removed the focused element from the page. It returns to the hiring, which may have moved to another
 * box, or to the page's first hiring if this one was deleted.
 */
export const focusHiring = (id: Id) =>
  void setTimeout(() => {
    const isFocusLost = document.activeElement === document.body;
    if (!isFocusLost) return;
    const firstButton = document.querySelector<HTMLElement>(`[id^=${prefix}]`);
    (document.getElementById(hiringButtonId(id)) ?? firstButton)?.focus({ preventScroll: true });
  });
