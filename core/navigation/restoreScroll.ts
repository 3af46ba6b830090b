import { useEffect, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { createPath, type createBrowserRouter, type Location } from "react-router";
import { useMountEffect } from "../hooks/useChangeEffect.ts";
import { readPersisted } from "../state/saved.ts";

type Router = Pick<ReturnType<typeof createBrowserRouter>, "state" | "subscribe">;
/** Scroll position of an element, identified by its classes and its index among elements with the same ones. */
type ScrollPosition = { classes: string; index: number; left: number; top: number };
/** Saved state of a visit to a page. */
type Visit = {
  /** User of the session. */ of?: string;
  places: ScrollPosition[];
  /** Page number of its list, zero-based. */ page?: number;
  tab?: string;
  /** URL that was opened from it. */ opened?: string;
};

const storageKey = "visits";
/** Time limit for restoring positions, in milliseconds. */
const maxRestoreTime = 10_000;
const userScrollEvents = ["wheel", "touchmove", "pointerdown", "keydown"];

const elementsWithClasses = (classes: string) => [...document.getElementsByClassName(classes)];
const elementOf = ({ classes, index }: ScrollPosition) => elementsWithClasses(classes)[index];
const scrollPositionOf = (box: Element): ScrollPosition => ({
  classes: box.className,
  index: elementsWithClasses(box.className).indexOf(box),
  left: box.scrollLeft,
  top: box.scrollTop,
});
/** Checks that an element belongs to the page and not to the menu. */
const isPageElement = (box: Element) => !!box.closest("main") || !!box.querySelector("main");

/** Identifies a visit. The path is included, because the first visits of all tabs have the same key. */
const visitKeyOf = ({ key, pathname }: Location) => `${key} ${pathname}`;

function readVisits(): Map<string, Visit> {
  try {
    return new Map(JSON.parse(sessionStorage.getItem(storageKey) ?? "[]") as [string, Visit][]);
  } catch {
    return new Map(); // Storage is disabled, so reloads start at the top.
  }
}
function saveVisits() {
  try {
    sessionStorage.setItem(storageKey, JSON.stringify([...visits]));
  } catch {
    // Storage is full or disabled.
  }
}

/** Ordered by time, the latest last. */
let visits = new Map<string, Visit>();
let current: Visit = { places: [] };

/** Focuses the link to a URL, unless another element has the focus. */
function focusLink(url: string) {
  const link = document.querySelector<HTMLElement>(`main a[href="${CSS.escape(url)}"]`);
  if (link && link !== document.activeElement && document.activeElement?.contains(link)) link.focus({ preventScroll: true });
}

/**
 * Restores scroll positions, and focuses the link that was followed. Retries while rows and images load, until the user scrolls or types.
 */
function restorePositions(positions: ScrollPosition[], opened?: string) {
  const controller = new AbortController();
  const { signal } = controller;
  const stop = () => controller.abort();
  for (const type of userScrollEvents) addEventListener(type, stop, { capture: true, passive: true, signal });
  const end = performance.now() + maxRestoreTime;

  function restore() {
    if (signal.aborted) return;
    for (const position of positions) {
      const box = elementOf(position);
      const before = box?.scrollTop;
      box?.scrollTo({ left: position.left, top: position.top, behavior: "instant" });
      // Renders the rows of a virtual list before the next paint.
      if (box && box.scrollTop !== before) flushSync(() => box.dispatchEvent(new Event("scroll")));
    }
    if (opened) focusLink(opened);
    if (performance.now() < end) requestAnimationFrame(restore);
    else stop();
  }
  requestAnimationFrame(restore);
  return { stop, isRestoring: () => !signal.aborted };
}

/** Navigation state that restores the page as it was left, although the navigation is a new history entry. */
export const backNavigation = { isWayBack: true };

const readUserId = () => readPersisted<string | null>("state.auth.holder") ?? undefined;

/**
 * Removes the navigation state of other users. The browser's history outlives a session, so the next user may go back to entries whose
 * state contains names.
 */
function dropForeignState(location: Location) {
  if (!location.state || visits.get(visitKeyOf(location))?.of === readUserId()) return;
  location.state = null;
  history.replaceState({ ...history.state, usr: null }, "");
}

let isRestored = false;
/** Checks whether the current page was restored to its scroll position. */
export const isScrollRestored = () => isRestored;

/**
 * Saves the scroll positions of each visit, and restores them after Back, Forward, a reload or a link back. The focus returns to the
 * followed link, except after a reload. New visits start at the top.
 */
export function restoreScroll(router: Router) {
  visits = readVisits();
  let scrolled = new Set<Element>();
  let { location } = router.state;
  let restoration: ReturnType<typeof restorePositions> | undefined;

  function saveScrollPositions() {
    scrolled = new Set([...scrolled].filter(({ isConnected }) => isConnected));
    // Skips pages whose positions are still being restored.
    if (!restoration?.isRestoring()) current.places = [...scrolled].map(scrollPositionOf).filter(({ left, top }) => left || top);
    restoration?.stop();
  }
  function startVisit(key: string, visit: Visit = { places: [] }) {
    current = { ...visit, of: readUserId() };
    visits.delete(key);
    visits.set(key, current);
  }
  function restoreVisit(opened?: string) {
    const { places } = current;
    // Elements that both pages share may have been at their top.
    const others = [...scrolled].filter((box) => !places.some((position) => elementOf(position) === box));
    requestAnimationFrame(() => others.forEach((box) => box.scrollTo({ left: 0, top: 0, behavior: "instant" })));
    restoration = restorePositions(places, opened);
  }

  const trackScrolled = ({ target }: Event) => void (target instanceof Element && isPageElement(target) && scrolled.add(target));
  addEventListener("scroll", trackScrolled, { capture: true, passive: true });
  addEventListener("pagehide", () => {
    saveScrollPositions();
    saveVisits();
  });

  const [start] = performance.getEntriesByType("navigation") as PerformanceNavigationTiming[];
  const isNewVisit = start?.type === "navigate";
  dropForeignState(location);
  startVisit(visitKeyOf(location), isNewVisit ? undefined : visits.get(visitKeyOf(location)));
  if (!isNewVisit) restoreVisit();

  // Runs before the next page renders.
  router.subscribe(({ location: next, historyAction, preventScrollReset }) => {
    if (next === location) return;
    saveScrollPositions();
    location = next;
    const isTraversal = historyAction === "POP";
    if (isTraversal) dropForeignState(next);
    const isWayBack = !isTraversal && !!(next.state as Partial<typeof backNavigation> | null)?.isWayBack;
    if (!isTraversal && !isWayBack) current.opened = createPath(next);
    const restoredKey = isWayBack ? [...visits.keys()].findLast((key) => key.endsWith(` ${next.pathname}`)) : visitKeyOf(next);
    startVisit(visitKeyOf(next), restoredKey === undefined ? undefined : visits.get(restoredKey));
    isRestored = isTraversal || isWayBack || preventScrollReset;
    if (isTraversal || isWayBack) restoreVisit(current.opened);
  });
}

/** Restores the page number of a list. */
export function useRestoredPage(page: number, setPage: (page: number) => void) {
  useMountEffect(() => {
    if (current.page !== undefined && current.page !== page) setPage(current.page);
  });
  useEffect(() => void (current.page = page), [page]);
}

/** Returns the selected tab of a page: restored after Back, otherwise the first one. */
export function useRestoredTab<T extends string>(first: T) {
  const [tab, setTab] = useState(() => (current.tab as T | undefined) ?? first);
  useEffect(() => void (current.tab = tab), [tab]);
  return [tab, setTab] as const;
}

/** Restores a list with appended pages. `loadMore` loads the next one, if there is any. */
export function useRestoredPages(page: number, loadMore: (() => unknown) | undefined) {
  const last = useRef<{ visit?: Visit; page: number }>({ page: 0 });
  useEffect(() => {
    if (last.current.visit !== current) last.current = { visit: current, page: current.page ?? 0 };
    current.page = Math.max(page, last.current.page);
    if (page < last.current.page) loadMore?.();
  });
}
