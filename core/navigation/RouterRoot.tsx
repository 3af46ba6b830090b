import { createContext, use, useState, useSyncExternalStore } from "react";
import { useLocation, type createBrowserRouter } from "react-router";
import { RouterProvider } from "react-router/dom";

type Router = ReturnType<typeof createBrowserRouter>;

/** Holds a navigation until it calls `continueNavigation`; one that never does cancels it. */
export type NavigationBlocker = (continueNavigation: () => void) => unknown;

export const NavigationBlockContext = createContext<{
  block: (blocker: NavigationBlocker) => () => void;
  unBlock: (blocker: NavigationBlocker) => void;
}>({ block: () => () => {}, unBlock: () => {} });

const AskedAddressContext = createContext<string | null>(null);

/** Whether the page that was asked for is still on its way, while the one before stands. */
export function useIsPageComing() {
  const asked = use(AskedAddressContext);
  const { key } = useLocation();
  return asked !== null && asked !== key;
}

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

  const unBlock = (blocker: NavigationBlocker) => {
    chain = chain.filter((held) => held !== blocker);
    if (!chain.length) window.removeEventListener("beforeunload", askBeforeUnload, true);
  };
  const block = (blocker: NavigationBlocker) => {
    if (!chain.length) window.addEventListener("beforeunload", askBeforeUnload, true);
    chain = [...chain, blocker];
    return () => unBlock(blocker);
  };
  return { block, unBlock };
}

export function RouterRoot({ router }: { router: Router }) {
  const [chain] = useState(() => createNavigationChain(router));
  const asked = useSyncExternalStore(router.subscribe, () => router.state.location.key);
  return (
    <NavigationBlockContext value={chain}>
      <AskedAddressContext value={asked}>
        <RouterProvider router={router} />
      </AskedAddressContext>
    </NavigationBlockContext>
  );
}
