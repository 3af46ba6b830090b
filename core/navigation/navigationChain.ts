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
  let chain: { blocker?: NavigationBlocker }[] = [];
  let covers: { close: () => void }[] = [];
  const navigate = router.navigate.bind(router) as (...args: unknown[]) => Promise<void>;
  const isHeld = () => covers.length > 0 || chain.some(({ blocker }) => blocker);
  const ask = (goOn: () => unknown) =>
    chain.reduce<() => unknown>((next, { blocker }) => (blocker ? () => blocker(() => void next()) : next), goOn)();
  const letGo = holdTraversals(router, isHeld, (steps, goOn) => {
    const top = steps < 0 && covers.at(-1);
    if (top) top.close();
    else void ask(goOn);
  });

  router.navigate = (async (...args: unknown[]) => {
    if (!isHeld()) return navigate(...args);
    await ask(() => {
      if (typeof args[0] === "number") letGo();
      return navigate(...args);
    });
  }) as Router["navigate"];

  const keep = (held: typeof chain) => {
    chain = held;
    if (!chain.length) window.removeEventListener("beforeunload", askBeforeUnload, true);
  };
  const block = (blocker?: NavigationBlocker) => {
    if (!chain.length) window.addEventListener("beforeunload", askBeforeUnload, true);
    const own = { blocker };
    chain = [...chain, own];
    return () => keep(chain.filter((held) => held !== own));
  };
  const cover = (close: () => void) => {
    const own = { close };
    covers = [...covers, own];
    return () => void (covers = covers.filter((held) => held !== own));
  };
  return { block, cover, releaseAll: () => keep([]) };
}

let heed = (_event: PopStateEvent) => {};
// Registered before the router's listener, which must not receive reverted steps.
globalThis.window?.addEventListener("popstate", (event) => heed(event));

/** Returns the router's index of the current history entry, which is the number of client pages before it. */
export const historyIndex = () => (history.state as { idx?: number } | null)?.idx;

/** Time in milliseconds to wait for further presses of Back. */
const pause = 50;

/**
 * Handles Back, Forward and swipes, which leave the page before a blocker can run. The browser returns to the page, and repeats the steps
 * once the blocker continues. The returned function lets the next step pass.
 */
function holdTraversals({ subscribe }: Pick<Router, "subscribe">, isHeld: () => boolean, ask: (steps: number, goOn: () => void) => void) {
  let place = historyIndex();
  let shown: unknown;
  let isLetGo = false;
  let steps = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const letGo = () => void (isLetGo = true);

  subscribe(({ location }) => {
    if (location === shown) return;
    shown = location;
    place = historyIndex();
  });

  function settle() {
    timer = undefined;
    const away = historyIndex()! - place!;
    if (away) return history.go(-away);
    ask(steps, () => {
      letGo();
      history.go(steps);
    });
  }
  function hold(event: PopStateEvent) {
    const now = historyIndex();
    // Anchor links create history entries without an index, which would look like a step back.
    if (now === undefined && place !== undefined) return history.replaceState({ ...history.state, idx: place + 1 }, "");
    if (isLetGo || !isHeld() || now === undefined || place === undefined) return void (isLetGo = false);
    event.stopImmediatePropagation();
    if (now !== place) {
      steps = now - place;
      if (!timer) history.go(-steps);
    }
    clearTimeout(timer);
    timer = setTimeout(settle, pause);
  }
  heed = hold;
  return letGo;
}
