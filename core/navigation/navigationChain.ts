import type { createBrowserRouter } from "react-router";

type Router = ReturnType<typeof createBrowserRouter>;

/** Delays a navigation until it calls `continueNavigation`. If it never does, the navigation is cancelled. */
export type NavigationBlocker = (continueNavigation: () => void) => unknown;

const askBeforeUnload = (event: BeforeUnloadEvent) => {
  event.preventDefault();
  event.returnValue = "";
};

/** Lets pages block navigations; the latest blocker is called first. While an overlay is open, Back closes it without calling blockers. */
export function createNavigationChain(router: Pick<Router, "navigate" | "subscribe">) {
  /** Entries without a `blocker` do not stop navigations: only closing or reloading the window asks for confirmation. */
  let blockers: { blocker?: NavigationBlocker }[] = [];
  let overlays: { close: () => void }[] = [];
  const navigate = router.navigate.bind(router) as (...args: unknown[]) => Promise<void>;
  const isBlocked = () => overlays.length > 0 || blockers.some(({ blocker }) => blocker);
  /** Calls the latest blocker. When it continues, the one before it is called, and at last the navigation continues. */
  function runBlockers(continueNavigation: () => unknown, remaining = blockers.flatMap(({ blocker }) => blocker ?? [])): unknown {
    const latest = remaining.at(-1);
    return latest ? latest(() => void runBlockers(continueNavigation, remaining.slice(0, -1))) : continueNavigation();
  }
  const allowNextStep = interceptTraversals(router, isBlocked, (steps, continueNavigation) => {
    const overlay = steps < 0 && overlays.at(-1);
    if (overlay) overlay.close();
    else void runBlockers(continueNavigation);
  });

  router.navigate = (async (...args: unknown[]) => {
    if (!isBlocked()) return navigate(...args);
    await runBlockers(() => {
      const isHistoryStep = typeof args[0] === "number";
      if (isHistoryStep) allowNextStep();
      return navigate(...args);
    });
  }) as Router["navigate"];

  const setBlockers = (next: typeof blockers) => {
    blockers = next;
    if (!blockers.length) window.removeEventListener("beforeunload", askBeforeUnload, true);
  };
  const block = (blocker?: NavigationBlocker) => {
    if (!blockers.length) window.addEventListener("beforeunload", askBeforeUnload, true);
    const entry = { blocker };
    blockers = [...blockers, entry];
    return () => setBlockers(blockers.filter((one) => one !== entry));
  };
  const registerOverlay = (close: () => void) => {
    const entry = { close };
    overlays = [...overlays, entry];
    return () => void (overlays = overlays.filter((one) => one !== entry));
  };
  return { block, registerOverlay, releaseAll: () => setBlockers([]) };
}

let handlePopState = (_event: PopStateEvent) => {};
// Registered before the router's listener, which must not receive reverted steps.
globalThis.window?.addEventListener("popstate", (event) => handlePopState(event));

/** Returns the router's index of the current history entry, which is the number of client pages before it. */
export const historyIndex = () => (history.state as { idx?: number } | null)?.idx;

/** Time in milliseconds to wait for further presses of Back. */
const traversalDelay = 50;

/**
 * Handles Back, Forward and swipes, which leave the page before a blocker can run: reverts the steps, calls `onTraversal`, and repeats the
 * steps when it continues. The returned function lets the next step pass.
 */
function interceptTraversals(
  { subscribe }: Pick<Router, "subscribe">,
  isBlocked: () => boolean,
  onTraversal: (steps: number, continueNavigation: () => void) => void,
) {
  let currentIndex = historyIndex();
  let currentLocation: unknown;
  let isNextAllowed = false;
  let steps = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const allowNextStep = () => void (isNextAllowed = true);

  subscribe(({ location }) => {
    if (location === currentLocation) return;
    currentLocation = location;
    currentIndex = historyIndex();
  });

  function finishTraversal() {
    timer = undefined;
    const distance = historyIndex()! - currentIndex!;
    // The browser is not back on the page yet. Its next step schedules this function again.
    if (distance) return history.go(-distance);
    onTraversal(steps, () => {
      allowNextStep();
      history.go(steps);
    });
  }
  function interceptStep(event: PopStateEvent) {
    const newIndex = historyIndex();
    // Anchor links create history entries without an index, which would look like a step back, so the entry gets the next index.
    if (newIndex === undefined && currentIndex !== undefined) return history.replaceState({ ...history.state, idx: currentIndex + 1 }, "");
    const canPass = isNextAllowed || !isBlocked();
    isNextAllowed = false;
    if (canPass || newIndex === undefined || currentIndex === undefined) return;
    event.stopImmediatePropagation();
    if (newIndex !== currentIndex) {
      steps = newIndex - currentIndex;
      // Reverts the first step at once. `finishTraversal` reverts further ones.
      if (!timer) history.go(-steps);
    }
    clearTimeout(timer);
    timer = setTimeout(finishTraversal, traversalDelay);
  }
  handlePopState = interceptStep;
  return allowNextStep;
}
