import { createContext, use, useState, useSyncExternalStore } from "react";
import type { createBrowserRouter } from "react-router";
import { RouterProvider } from "react-router/dom";
import { restoreScroll } from "./restoreScroll.ts";
import { createNavigationChain, type NavigationBlocker } from "./navigationChain.ts";

type Router = ReturnType<typeof createBrowserRouter>;

export const NavigationBlockContext = createContext<{
  /**
   * Registers a blocker, and returns the function that removes it. Until then, closing the window asks for confirmation, even if no
   * `blocker` is given.
   */
  block: (blocker?: NavigationBlocker) => () => void;
  /** Removes all blockers, to leave the page without confirmation. */
  releaseAll: () => void;
  /** Makes Back close an overlay, the latest first, instead of leaving the page. Returns the function that removes the overlay. */
  registerOverlay: (close: () => void) => () => void;
}>({ block: () => () => {}, releaseAll: () => {}, registerOverlay: () => () => {} });

/** Time in milliseconds after which a navigation is slow and shows a loading indicator. */
const indicatorDelay = 400;

type NavigationWatch = {
  subscribe: (listener: () => void) => () => void;
  isSlow: () => boolean;
  /** Returns whether another page is about to open. */
  isPending: () => boolean;
};
const NavigationWatchContext = createContext<NavigationWatch>({ subscribe: () => () => {}, isSlow: () => false, isPending: () => false });

/** Returns whether a slow navigation is pending, so that a loading indicator should appear. */
export function useIsNavigating() {
  const { subscribe, isSlow } = use(NavigationWatchContext);
  return useSyncExternalStore(subscribe, isSlow);
}

/** Returns a function that checks whether the user has chosen another page, which is still loading. */
export const useIsLeaving = () => use(NavigationWatchContext).isPending;

const isNavigating = ({ navigation }: Router["state"]) => navigation.state !== "idle";

/** Watches for slow navigations. */
function watchNavigation(router: Pick<Router, "state" | "subscribe">): NavigationWatch {
  const listeners = new Set<() => void>();
  let isSlow = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  function setSlow(next: boolean) {
    if (next === isSlow) return;
    isSlow = next;
    for (const listener of listeners) listener();
  }
  router.subscribe((state) => {
    clearTimeout(timer);
    if (isNavigating(state)) timer = setTimeout(() => setSlow(true), indicatorDelay);
    else setSlow(false);
  });
  return {
    subscribe(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    isSlow: () => isSlow,
    isPending: () => isNavigating(router.state),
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
  const [{ chain, watch }] = useState(() => {
    const created = { chain: createNavigationChain(router), watch: watchNavigation(router) };
    restoreScroll(router);
    skipNavigationStarts(router);
    return created;
  });
  return (
    <NavigationBlockContext value={chain}>
      <NavigationWatchContext value={watch}>
        {/* Renders pages in one pass, which is faster than interruptible rendering. */}
        <RouterProvider router={router} useTransitions={false} />
      </NavigationWatchContext>
    </NavigationBlockContext>
  );
}
