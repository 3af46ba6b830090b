import type { Id } from "#common/api.ts";

const prefix = "hiring-";
export const hiringButtonId = (id: Id) => prefix + id;

/** Keeps the focus on a hiring that moves to another box of the page, or moves it to the next one if the hiring was deleted. */
export const focusHiring = (id: Id) =>
  void setTimeout(() => {
    if (document.activeElement !== document.body) return;
    (document.getElementById(hiringButtonId(id)) ?? document.querySelector<HTMLElement>(`[id^=${prefix}]`))?.focus({ preventScroll: true });
  });
