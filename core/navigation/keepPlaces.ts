import { useEffect, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { createPath, type createBrowserRouter, type Location } from "react-router";
import { useMountEffect } from "../hooks/useChangeEffect.ts";
import { readPersisted } from "../state/saved.ts";

type Router = Pick<ReturnType<typeof createBrowserRouter>, "state" | "subscribe">;
/** How far a box is scrolled. Pages need not name theirs: one is known by its classes, and by its number among its like. */
type Place = { classes: string; index: number; left: number; top: number };
/** What is remembered of one visit to a page, to which a step back leads again. */
type Visit = {
  /** Whose session it was in. */ of?: string;
  places: Place[];
  /** Of its list, counted from 0. */ page?: number;
  tab?: string;
  /** The address that was opened from it. */ opened?: string;
};

const storageKey = "visits";
/** Whoever waited longer for the rows has begun something else. */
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
/** The menu beside the page goes its own way. */
const isOfPage = (box: Element) => !!box.closest("main") || !!box.querySelector("main");

/** The first visits of all tabs have the same key. */
const nameOf = ({ key, pathname }: Location) => `${key} ${pathname}`;

function readVisits(): Map<string, Visit> {
  try {
    return new Map(JSON.parse(sessionStorage.getItem(storageKey) ?? "[]") as [string, Visit][]);
  } catch {
    return new Map(); // storage is switched off: a reload begins at the top
  }
}
function keepVisits() {
  try {
    sessionStorage.setItem(storageKey, JSON.stringify([...visits]));
  } catch {
    // full or switched off
  }
}

/** The latest one stands last. */
let visits = new Map<string, Visit>();
let current: Visit = { places: [] };

/** Focuses the link to an address, unless the focus is in a field or anywhere else that does not hold the link. */
function focusLink(address: string) {
  const link = document.querySelector<HTMLElement>(`main a[href="${CSS.escape(address)}"]`);
  if (link && link !== document.activeElement && document.activeElement?.contains(link)) link.focus({ preventScroll: true });
}

/**
 * Scrolls boxes to where they were, and focuses the link that was followed. Rows may come late and pictures grow, so it goes
 * on for a while, but never against somebody who scrolls or types.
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
      // a long list draws what is in view now, before anybody sees that it is missing
      if (box && box.scrollTop !== before) flushSync(() => box.dispatchEvent(new Event("scroll")));
    }
    if (opened) focusLink(opened);
    if (performance.now() < end) requestAnimationFrame(look);
    else stop();
  }
  requestAnimationFrame(look);
  return { stop, isOnTheWay: () => !signal.aborted };
}

/** The state of a navigation that leads back to a page as it was left, though the history goes on. */
export const backNavigation = { isWayBack: true };

const readHolder = () => readPersisted<string | null>("state.auth.holder") ?? undefined;

/**
 * The browser's history outlives a session. Whoever signs in next at the same tab may step back to its addresses, but what the
 * former person's pages handed over with them, such as names, stays theirs.
 */
function dropForeignState(location: Location) {
  if (!location.state || visits.get(nameOf(location))?.of === readHolder()) return;
  location.state = null;
  history.replaceState({ ...history.state, usr: null }, "");
}

let isKept = false;
/** Whether the page that was just opened stands where it was left, and not at its top. */
export const isScrollRestored = () => isKept;

/**
 * Remembers of each visit how far the page was scrolled, and puts that back when a step through the history, a reload or a
 * way back leads there again. Except after a reload, the focus returns to the link that was followed. Any other visit begins
 * at the top.
 */
export function restoreScroll(router: Router) {
  visits = readVisits();
  let scrolled = new Set<Element>();
  let { location } = router.state;
  let coming: ReturnType<typeof putBack> | undefined;

  function leave() {
    scrolled = new Set([...scrolled].filter(({ isConnected }) => isConnected));
    // what is still on its way back has been left nowhere else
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
    // what stays on the screen from one page to the next may have been at its top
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

  // told before the next page is drawn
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

/** Comes back to the page of a list on which it was left. */
export function useRestoredPage(page: number, turn: (page: number) => void) {
  useMountEffect(() => {
    if (current.page !== undefined && current.page !== page) turn(current.page);
  });
  useEffect(() => void (current.page = page), [page]);
}

/** The tab of a page: on the way back the one on which it was left, on any other visit the first. */
export function useRestoredTab<T extends string>(first: T) {
  const [tab, setTab] = useState(() => (current.tab as T | undefined) ?? first);
  useEffect(() => void (current.tab = tab), [tab]);
  return [tab, setTab] as const;
}

/** The same for a list whose pages add up: as many come again. `more` asks for the next one, while there is any to ask for. */
export function useRestoredPages(page: number, more: (() => unknown) | undefined) {
  const last = useRef<{ visit?: Visit; page: number }>({ page: 0 });
  useEffect(() => {
    if (last.current.visit !== current) last.current = { visit: current, page: current.page ?? 0 };
    current.page = Math.max(page, last.current.page);
    if (page < last.current.page) more?.();
  });
}
