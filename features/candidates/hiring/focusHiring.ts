import { isFocusFree } from "#kit/page/isFocusFree.ts";
import type { Id } from "#common/api.ts";

const prefix = "hiring-";
export const hiringButtonId = (id: Id) => prefix + id;

/**
 * Restores the focus if a change has removed the focused element from the page. The hiring gets the focus, which may have moved to another
 * box, or the page's first hiring if the changed one was deleted.
 */
export const focusHiring = (id: Id) =>
  void setTimeout(() => {
    if (!isFocusFree()) return;
    const firstButton = document.querySelector<HTMLElement>(`[id^=${prefix}]`);
    (document.getElementById(hiringButtonId(id)) ?? firstButton)?.focus({ preventScroll: true });
  });
