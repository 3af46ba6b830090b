import { useEffect, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { createPath, type createBrowserRouter, type Location } from "react-router";
import { useMountEffect } from "../hooks/useChangeEffect.ts";
import { readPersisted } from "../state/saved.ts";

type Router = Pick<ReturnType<typeof createBrowserRouter>, "state" | "subscribe">;
/** Scroll position of an element, identified by its classes and its index among elements with the same ones. */
type Place = { classes: string; index: number; left: number; top: number };
/** Saved state of a visit to a page. */
type Visit = {
  /** User of the session. */ of?: string;
  places: Place[];
  /** Page number of its list, zero-based. */ page?: number;
  tab?: string;
  /** URL that was opened from it. */ opened?: string;
};

const storageKey = "visits";
/** Time limit for restoring positions, in milliseconds. */
const patience = 10_000;
const ownScrolling = ["wheel", "touchmove", "pointerdown", "keydown"];

const boxesLike = (classes: string) => [...document.getElementsByClassName(classes)];
const boxOf = ({ classes, index }: Place) => boxesLike(classes)[index];
const placeOf = (box: Element): Place => ({
  classes: box.className,
  index: boxesLike(box.className).indexOf(box),
  left: box.scrollLeft,
  top: box.scrollTop,
});
/** Checks that an element belongs to the page and not to the menu. */
const isOfPage = (box: Element) => !!box.closest("main") || !!box.querySelector("main");

/** Identifies a visit. The path is included, because the first visits of all tabs have the same key. */
const nameOf = ({ key, pathname }: Location) => `${key} ${pathname}`;

function readVisits(): Map<string, Visit> {
  try {
    return new Map(JSON.parse(sessionStorage.getItem(storageKey) ?? "[]") as [string, Visit][]);
  } catch {
    return new Map(); // Storage is disabled, so reloads start at the top.
  }
}
function keepVisits() {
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
function focusLink(address: string) {
  const link = document.querySelector<HTMLElement>(`main a[href="${CSS.escape(address)}"]`);
  if (link && link !== document.activeElement && document.activeElement?.contains(link)) link.focus({ preventScroll: true });
}

/**
 * Restores scroll positions, and focuses the link that was followed. Retries while rows and images load, until the user scrolls or types.
 */
function putBack(places: Place[], opened?: string) {
  const controller = new AbortController();
  const { signal } = controller;
  const stop = () => controller.abort();
  for (const type of ownScrolling) addEventListener(type, stop, { capture: true, passive: true, signal });
  const end = performance.now() + patience;

  function look() {
    if (signal.aborted) return;
    for (const place of places) {
      const box = boxOf(place);
      const before = box?.scrollTop;
      box?.scrollTo({ left: place.left, top: place.top, behavior: "instant" });
      // Renders the rows of a virtual list before the next paint.
      if (box && box.scrollTop !== before) flushSync(() => box.dispatchEvent(new Event("scroll")));
    }
    if (opened) focusLink(opened);
    if (performance.now() < end) requestAnimationFrame(look);
    else stop();
  }
  requestAnimationFrame(look);
  return { stop, isOnTheWay: () => !signal.aborted };
}

/** Navigation state that restores the page as it was left, although the navigation is a new history entry. */
export const backNavigation = { isWayBack: true };

const readHolder = () => readPersisted<string | null>("state.auth.holder") ?? undefined;

/**
 * Removes the navigation state of other users. The browser's history outlives a session, so the next user may go back to entries whose
 * state contains names.
 */
function dropForeignState(location: Location) {
  if (!location.state || visits.get(nameOf(location))?.of === readHolder()) return;
  location.state = null;
  history.replaceState({ ...history.state, usr: null }, "");
}

let isKept = false;
/** Checks whether the current page was restored to its scroll position. */
export const isScrollRestored = () => isKept;

/**
 * Saves the scroll positions of each visit, and restores them after Back, Forward, a reload or a link back. The focus returns to the
 * followed link, except after a reload. New visits start at the top.
 */
export function restoreScroll(router: Router) {
  visits = readVisits();
  let scrolled = new Set<Element>();
  let { location } = router.state;
  let coming: ReturnType<typeof putBack> | undefined;

  function leave() {
    scrolled = new Set([...scrolled].filter(({ isConnected }) => isConnected));
    // Skips pages whose positions are still being restored.
    if (!coming?.isOnTheWay()) current.places = [...scrolled].map(placeOf).filter(({ left, top }) => left || top);
    coming?.stop();
  }
  function arrive(name: string, visit: Visit = { places: [] }) {
    current = { ...visit, of: readHolder() };
    visits.delete(name);
    visits.set(name, current);
  }
  function returnToPlaces(opened?: string) {
    const { places } = current;
    // Elements that both pages share may have been at their top.
    const others = [...scrolled].filter((box) => !places.some((place) => boxOf(place) === box));
    requestAnimationFrame(() => others.forEach((box) => box.scrollTo({ left: 0, top: 0, behavior: "instant" })));
    coming = putBack(places, opened);
  }

  const remember = ({ target }: Event) => void (target instanceof Element && isOfPage(target) && scrolled.add(target));
  addEventListener("scroll", remember, { capture: true, passive: true });
  addEventListener("pagehide", () => {
    leave();
    keepVisits();
  });

  const [start] = performance.getEntriesByType("navigation") as PerformanceNavigationTiming[];
  const isFresh = start?.type === "navigate";
  dropForeignState(location);
  arrive(nameOf(location), isFresh ? undefined : visits.get(nameOf(location)));
  if (!isFresh) returnToPlaces();

  // Runs before the next page renders.
  router.subscribe(({ location: next, historyAction, preventScrollReset }) => {
    if (next === location) return;
    leave();
    location = next;
    const isStep = historyAction === "POP";
    if (isStep) dropForeignState(next);
    const isWayBack = !isStep && !!(next.state as Partial<typeof backNavigation> | null)?.isWayBack;
    if (!isStep && !isWayBack) current.opened = createPath(next);
    const name = isWayBack ? [...visits.keys()].findLast((name) => name.endsWith(` ${next.pathname}`)) : nameOf(next);
    arrive(nameOf(next), name === undefined ? undefined : visits.get(name));
    isKept = isStep || isWayBack || preventScrollReset;
    if (isStep || isWayBack) returnToPlaces(current.opened);
  });
}

/** Restores the page number of a list. */
export function useRestoredPage(page: number, turn: (page: number) => void) {
  useMountEffect(() => {
    if (current.page !== undefined && current.page !== page) turn(current.page);
  });
  useEffect(() => void (current.page = page), [page]);
}

/** Returns the selected tab of a page: restored after Back, otherwise the first one. */
export function useRestoredTab<T extends string>(first: T) {
  const [tab, setTab] = useState(() => (current.tab as T | undefined) ?? first);
  useEffect(() => void (current.tab = tab), [tab]);
  return [tab, setTab] as const;
}

/** Restores a list with appended pages. `more` loads the next one, if there is any. */
export function useRestoredPages(page: number, more: (() => unknown) | undefined) {
  const last = useRef<{ visit?: Visit; page: number }>({ page: 0 });
  useEffect(() => {
    if (last.current.visit !== current) last.current = { visit: current, page: current.page ?? 0 };
    current.page = Math.max(page, last.current.page);
    if (page < last.current.page) more?.();
  });
}
