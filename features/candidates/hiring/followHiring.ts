import type { Id } from "#common/api.ts";

const prefix = "hiring-";
export const hiringButtonId = (id: Id) => prefix + id;

/** A hiring that moves to another box of the page takes the focus along; from one that is gone it passes to another. */
export const followHiring = (id: Id) =>
  void setTimeout(() => {
    if (document.activeElement !== document.body) return;
    (document.getElementById(hiringButtonId(id)) ?? document.querySelector<HTMLElement>(`[id^=${prefix}]`))?.focus({ preventScroll: true });
  });
