import { createContext, use, useState, useSyncExternalStore } from "react";
import type { createBrowserRouter } from "react-router";
import { RouterProvider } from "react-router/dom";
import { restoreScroll } from "./restoreScroll.ts";
import { createNavigationChain, type NavigationBlocker } from "./navigationChain.ts";

type Router = ReturnType<typeof createBrowserRouter>;

export const NavigationBlockContext = createContext<{
  /** Registers a blocker. Without a function, only closing the window asks for confirmation. */
  block: (blocker?: NavigationBlocker) => () => void;
  /** Removes all blockers, because the page's content is no longer needed. */
  releaseAll: () => void;
  /** Makes Back close an overlay, the latest first, instead of leaving the page. */
  registerOverlay: (close: () => void) => () => void;
}>({ block: () => () => {}, releaseAll: () => {}, registerOverlay: () => () => {} });

/** Delay in milliseconds before a loading indicator appears. Most pages render sooner. */
const indicatorDelay = 400;

type PendingNavigation = { subscribe: (listener: () => void) => () => void; isPending: () => boolean };
const PendingNavigationContext = createContext<PendingNavigation>({ subscribe: () => () => {}, isPending: () => false });

/** Returns whether a navigation has been pending for a moment. */
export function useIsNavigating() {
  const { subscribe, isPending } = use(PendingNavigationContext);
  return useSyncExternalStore(subscribe, isPending);
}

const isNavigating = ({ navigation }: Router["state"]) => navigation.state !== "idle";

/** Watches for slow navigations. */
function watchNavigation(router: Pick<Router, "subscribe">): PendingNavigation {
  const listeners = new Set<() => void>();
  let isLate = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  function setLate(next: boolean) {
    if (next === isLate) return;
    isLate = next;
    for (const listener of listeners) listener();
  }
  router.subscribe((state) => {
    clearTimeout(timer);
    if (isNavigating(state)) timer = setTimeout(setLate, indicatorDelay, true);
    else setLate(false);
  });
  return {
    subscribe(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    isPending: () => isLate,
  };
}

/**
 * Notifies pages only of completed navigations, which avoids re-rendering them when one starts. The new page renders synchronously, before
 * the browser paints the old one again.
 */
function skipNavigationStarts(router: Pick<Router, "subscribe">) {
  const subscribe = router.subscribe.bind(router);
  router.subscribe = (listener) =>
    subscribe((state, options) => {
      // Pages can navigate as soon as they render, so the router has to complete this navigation first.
      if (!isNavigating(state)) queueMicrotask(() => listener(state, { ...options, flushSync: true }));
    });
}

export function RouterRoot({ router }: { router: Router }) {
  const [{ chain, pending }] = useState(() => {
    const created = { chain: createNavigationChain(router), pending: watchNavigation(router) };
    restoreScroll(router);
    skipNavigationStarts(router);
    return created;
  });
  return (
    <NavigationBlockContext value={chain}>
      <PendingNavigationContext value={pending}>
        {/* Renders pages in one pass, which is faster than interruptible rendering. */}
        <RouterProvider router={router} useTransitions={false} />
      </PendingNavigationContext>
    </NavigationBlockContext>
  );
}
