import { createContext, use, useState, useSyncExternalStore } from "react";
import type { createBrowserRouter } from "react-router";
import { RouterProvider } from "react-router/dom";
import { restoreScroll } from "./keepPlaces.ts";
import { createNavigationChain, type NavigationBlocker } from "./navigationChain.ts";

type Router = ReturnType<typeof createBrowserRouter>;

export const NavigationBlockContext = createContext<{
  /** Registers a blocker. Without a function, only closing the window asks for confirmation. */
  block: (blocker?: NavigationBlocker) => () => void;
  /** Removes all blockers, because the page's content is no longer needed. */
  releaseAll: () => void;
  /** Makes Back close an overlay, the latest first, instead of leaving the page. */
  cover: (close: () => void) => () => void;
}>({ block: () => () => {}, releaseAll: () => {}, cover: () => () => {} });

/** Delay in milliseconds before a loading indicator appears. Most pages render sooner. */
const patience = 400;

type Coming = { subscribe: (listener: () => void) => () => void; isComing: () => boolean };
const PageComingContext = createContext<Coming>({ subscribe: () => () => {}, isComing: () => false });

/** Returns whether a navigation has been pending for a moment. */
export function useIsNavigating() {
  const { subscribe, isComing } = use(PageComingContext);
  return useSyncExternalStore(subscribe, isComing);
}

const isOnTheWay = ({ navigation }: Router["state"]) => navigation.state !== "idle";

/** Watches for slow navigations. */
function watchComing(router: Pick<Router, "subscribe">): Coming {
  const listeners = new Set<() => void>();
  let isLate = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  function tell(next: boolean) {
    if (next === isLate) return;
    isLate = next;
    for (const listener of listeners) listener();
  }
  router.subscribe((state) => {
    clearTimeout(timer);
    if (isOnTheWay(state)) timer = setTimeout(tell, patience, true);
    else tell(false);
  });
  return {
    subscribe(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    isComing: () => isLate,
  };
}

/**
 * Notifies pages only of completed navigations, which avoids re-rendering them when one starts. The new page renders synchronously, before
 * the browser paints the old one again.
 */
function muteDepartures(router: Pick<Router, "subscribe">) {
  const subscribe = router.subscribe.bind(router);
  router.subscribe = (listener) =>
    subscribe((state, options) => {
      // Pages can navigate as soon as they render, so the router has to complete this navigation first.
      if (!isOnTheWay(state)) queueMicrotask(() => listener(state, { ...options, flushSync: true }));
    });
}

export function RouterRoot({ router }: { router: Router }) {
  const [{ chain, coming }] = useState(() => {
    const held = { chain: createNavigationChain(router), coming: watchComing(router) };
    restoreScroll(router);
    muteDepartures(router);
    return held;
  });
  return (
    <NavigationBlockContext value={chain}>
      <PageComingContext value={coming}>
        {/* Renders pages in one pass, which is faster than interruptible rendering. */}
        <RouterProvider router={router} useTransitions={false} />
      </PageComingContext>
    </NavigationBlockContext>
  );
}
