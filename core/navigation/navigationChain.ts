import type { createBrowserRouter } from "react-router";

type Router = ReturnType<typeof createBrowserRouter>;

/** Holds a navigation until it calls `continueNavigation`; one that never does cancels it. */
export type NavigationBlocker = (continueNavigation: () => void) => unknown;

const askBeforeUnload = (event: BeforeUnloadEvent) => {
  event.preventDefault();
  event.returnValue = "";
};

/**
 * Lets screens hold back every navigation, whoever makes it; the newest blocker is asked first. While something covers the
 * page, Back closes that and asks nobody.
 */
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
// a window tells its listeners in their order: this one stands before the router's, which hears nothing of a step that is taken back
globalThis.window?.addEventListener("popstate", (event) => heed(event));

/** The number that the router gives each page's entry in the browser's history: so many pages of the client lie behind it. */
export const historyIndex = () => (history.state as { idx?: number } | null)?.idx;

/** Somebody may press Back several times in a row; only after that is it known where the browser stands. */
const pause = 50;

/**
 * Back, Forward and a swipe have left the page before anybody can be asked. So the browser is led back to it unseen, and
 * goes the same way once the page lets it go. What is returned lets the next of these steps pass.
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
    // a link within the page makes an entry of which the router knows nothing: unnumbered, it could not be told from a step back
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
