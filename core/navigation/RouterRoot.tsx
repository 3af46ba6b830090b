import { createContext, use, useState, useSyncExternalStore } from "react";
import type { createBrowserRouter } from "react-router";
import { RouterProvider } from "react-router/dom";
import { restoreScroll } from "./keepPlaces.ts";
import { createNavigationChain, type NavigationBlocker } from "./navigationChain.ts";

type Router = ReturnType<typeof createBrowserRouter>;

export const NavigationBlockContext = createContext<{
  /** Without a blocker only a closing window is asked about. */
  block: (blocker?: NavigationBlocker) => () => void;
  /** Lets the page be left without a question: what it holds belongs to nothing any more. */
  releaseAll: () => void;
  /** Back closes what covers the page, the newest first, and the page stays. */
  cover: (close: () => void) => () => void;
}>({ block: () => () => {}, releaseAll: () => {}, cover: () => () => {} });

/** Mostly the next page is there at once, and nothing should be drawn on the way to it. */
const patience = 400;

type Coming = { subscribe: (listener: () => void) => () => void; isComing: () => boolean };
const PageComingContext = createContext<Coming>({ subscribe: () => () => {}, isComing: () => false });

/** Whether the page that was asked for is still on its way after a moment, while the one before stands. */
export function useIsNavigating() {
  const { subscribe, isComing } = use(PageComingContext);
  return useSyncExternalStore(subscribe, isComing);
}

const isOnTheWay = ({ navigation }: Router["state"]) => navigation.state !== "idle";

/** Follows navigations that take long. */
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
 * Tells the pages only of navigations that have arrived: all of them would be drawn again for one that begins. What has
 * arrived is drawn right then, and not after the browser has painted the old page once more.
 */
function muteDepartures(router: Pick<Router, "subscribe">) {
  const subscribe = router.subscribe.bind(router);
  router.subscribe = (listener) =>
    subscribe((state, options) => {
      // a page may lead on as soon as it is drawn: the router has to be through with this navigation by then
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
        {/* a page has all that it needs when its turn comes: drawn in one go it stands sooner than in slices */}
        <RouterProvider router={router} useTransitions={false} />
      </PageComingContext>
    </NavigationBlockContext>
  );
}
