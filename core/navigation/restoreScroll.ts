import { useEffect, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { createPath, type createBrowserRouter, type Location } from "react-router";
import { useMountEffect } from "../hooks/useEffectOn.ts";
import { readFromTab, saveInTab } from "../lib/tabStorage.ts";
import { readPersisted } from "../state/saved.ts";

type Router = Pick<ReturnType<typeof createBrowserRouter>, "state" | "subscribe">;
/** Scroll position of an element, identified by its classes and its index among elements with the same ones. */
type ScrollPosition = { classes: string; index: number; left: number; top: number };
/** Saved state of a visit to a page. */
type Visit = {
  /** Id of the user. */ of?: string;
  /** Positions of all scrolled elements. */ places: ScrollPosition[];
  /** Page number of the list on the page, zero-based. */ page?: number;
  tab?: string;
  /** URL of the link by which the user left the page. */ opened?: string;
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

const readVisits = () => new Map(readFromTab<[string, Visit][]>(storageKey));
const saveVisits = () => saveInTab(storageKey, [...visits]);

/** Visits by key, the latest last. */
let visits = new Map<string, Visit>();
let currentVisit: Visit = { places: [] };

/** Focuses the link to a URL, unless a control has the focus. */
function focusLink(url: string) {
  const link = document.querySelector<HTMLElement>(`main a[href="${CSS.escape(url)}"]`);
  const focused = document.activeElement;
  // Without a focused control, the active element is the body or the page, which contain the link.
  const isFocusFree = focused !== link && !!focused?.contains(link);
  if (isFocusFree) link?.focus({ preventScroll: true });
}

/**
 * Restores scroll positions, and focuses the link to `opened`. Repeats both while rows and images load, until the user scrolls or types.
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

/** Navigation state for links back: the page is restored as the user left it, although the navigation creates a new history entry. */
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
/** Checks whether the current page has a previous scroll position, which was restored or kept. */
export const isScrollRestored = () => isRestored;

/**
 * Saves the scroll positions of each visit, and restores them after Back, Forward, a reload or a link back. The focus returns to the
 * followed link, except after a reload. New visits start at the top.
 */
export function restoreScroll(router: Router) {
  visits = readVisits();
  let scrolledElements = new Set<Element>();
  let { location } = router.state;
  let restoration: ReturnType<typeof restorePositions> | undefined;

  function saveScrollPositions() {
    scrolledElements = new Set([...scrolledElements].filter(({ isConnected }) => isConnected));
    // While positions are being restored, the saved ones are still valid.
    if (!restoration?.isRestoring())
      currentVisit.places = [...scrolledElements].map(scrollPositionOf).filter(({ left, top }) => left || top);
    restoration?.stop();
  }
  function startVisit(key: string, visit: Visit = { places: [] }) {
    currentVisit = { ...visit, of: readUserId() };
    visits.delete(key);
    visits.set(key, currentVisit);
  }
  function restoreVisit(opened?: string) {
    const { places } = currentVisit;
    // Positions at the top are not saved, so all elements without a saved position are scrolled there.
    const unsaved = [...scrolledElements].filter((box) => !places.some((position) => elementOf(position) === box));
    requestAnimationFrame(() => unsaved.forEach((box) => box.scrollTo({ left: 0, top: 0, behavior: "instant" })));
    restoration = restorePositions(places, opened);
  }

  const trackScrolled = ({ target }: Event) => void (target instanceof Element && isPageElement(target) && scrolledElements.add(target));
  addEventListener("scroll", trackScrolled, { capture: true, passive: true });
  addEventListener("pagehide", () => {
    saveScrollPositions();
    saveVisits();
  });

  const [timing] = performance.getEntriesByType("navigation") as PerformanceNavigationTiming[];
  const isNewVisit = timing?.type === "navigate";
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
    if (!isTraversal && !isWayBack) currentVisit.opened = createPath(next);
    // Links back create a new history entry, so the latest visit to the same path is restored.
    const restoredKey = isWayBack ? [...visits.keys()].findLast((key) => key.endsWith(` ${next.pathname}`)) : visitKeyOf(next);
    startVisit(visitKeyOf(next), restoredKey === undefined ? undefined : visits.get(restoredKey));
    isRestored = isTraversal || isWayBack || preventScrollReset;
    if (isTraversal || isWayBack) restoreVisit(currentVisit.opened);
  });
}

/** Restores the page number of a list. */
export function useRestoredPage(page: number, setPage: (page: number) => void) {
  useMountEffect(() => {
    if (currentVisit.page !== undefined && currentVisit.page !== page) setPage(currentVisit.page);
  });
  useEffect(() => {
    const visit = currentVisit;
    visit.page = page;
    return () => {
      // Without a navigation, another list replaces this one, which has its own page number.
      if (visit === currentVisit) visit.page = undefined;
    };
  }, [page]);
}

/** Returns the selected tab of a page: restored after Back, otherwise the first one. */
export function useRestoredTab<T extends string>(first: T) {
  const [tab, setTab] = useState(() => (currentVisit.tab as T | undefined) ?? first);
  useEffect(() => void (currentVisit.tab = tab), [tab]);
  return [tab, setTab] as const;
}

/** Restores a list with appended pages: calls `loadMore` until as many pages are loaded as when the user left. */
export function useRestoredPages(page: number, loadMore: (() => unknown) | undefined) {
  const target = useRef<{ visit?: Visit; page: number }>({ page: 0 });
  useEffect(() => {
    if (target.current.visit !== currentVisit) target.current = { visit: currentVisit, page: currentVisit.page ?? 0 };
    currentVisit.page = Math.max(page, target.current.page);
    if (page < target.current.page) loadMore?.();
  });
}
