import { createContext, use, useState, useSyncExternalStore } from "react";
import type { createBrowserRouter } from "react-router";
import { RouterProvider } from "react-router/dom";

type Router = ReturnType<typeof createBrowserRouter>;

/** Holds a navigation until it calls `continueNavigation`; one that never does cancels it. */
export type NavigationBlocker = (continueNavigation: () => void) => unknown;

export const NavigationBlockContext = createContext<{
  block: (blocker: NavigationBlocker) => () => void;
  /** Lets the page be left without a question: what it holds belongs to nothing any more. */
  releaseAll: () => void;
}>({ block: () => () => {}, releaseAll: () => {} });

const PageComingContext = createContext(false);

/** Whether the page that was asked for is still on its way, while the one before stands. */
export const useIsPageComing = () => use(PageComingContext);

const askBeforeUnload = (event: BeforeUnloadEvent) => {
  event.preventDefault();
  event.returnValue = "";
};

/** Lets screens hold back every navigation that links, code and redirects make; the newest blocker is asked first. */
export function createNavigationChain(router: Pick<Router, "navigate">) {
  let chain: NavigationBlocker[] = [];
  const navigate = router.navigate.bind(router) as (...args: unknown[]) => Promise<void>;

  router.navigate = (async (...args: unknown[]) => {
    if (!chain.length) return navigate(...args);
    const ask = chain.reduce<() => unknown>(
      (next, blocker) => () => blocker(() => void next()),
      () => navigate(...args),
    );
    await ask();
  }) as Router["navigate"];

  const keep = (held: NavigationBlocker[]) => {
    chain = held;
    if (!chain.length) window.removeEventListener("beforeunload", askBeforeUnload, true);
  };
  const block = (blocker: NavigationBlocker) => {
    if (!chain.length) window.addEventListener("beforeunload", askBeforeUnload, true);
    chain = [...chain, blocker];
    return () => keep(chain.filter((held) => held !== blocker));
  };
  return { block, releaseAll: () => keep([]) };
}

const isOnTheWay = ({ navigation }: Router["state"]) => navigation.state !== "idle";

/** Tells the pages only of navigations that have arrived: all of them would be drawn again for one that begins. */
function muteDepartures(router: Pick<Router, "subscribe">) {
  const subscribe = router.subscribe.bind(router);
  router.subscribe = (listener) => subscribe((state, options) => void (isOnTheWay(state) || listener(state, options)));
  return subscribe;
}

export function RouterRoot({ router }: { router: Router }) {
  const [{ chain, subscribe }] = useState(() => ({ chain: createNavigationChain(router), subscribe: muteDepartures(router) }));
  const isPageComing = useSyncExternalStore(subscribe, () => isOnTheWay(router.state));
  return (
    <NavigationBlockContext value={chain}>
      <PageComingContext value={isPageComing}>
        {/* a page has all that it needs when its turn comes: drawn in one go it stands sooner than in slices */}
        <RouterProvider router={router} useTransitions={false} />
      </PageComingContext>
    </NavigationBlockContext>
  );
}
