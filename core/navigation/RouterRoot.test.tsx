// @vitest-environment jsdom
import { act, use, useEffect, useState } from "react";
import { createRoot } from "react-dom/client";
import { createMemoryRouter, Link, Navigate, useNavigate } from "react-router";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { NavigationBlocker } from "./navigationChain.ts";
import { NavigationBlockContext, RouterRoot } from "./RouterRoot.tsx";

// Without this flag, React warns that the environment does not support `act`.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

let router: ReturnType<typeof createMemoryRouter>;
let block: (blocker: NavigationBlocker) => () => void;
let releaseAll: () => void;
let unmount: () => void;

function Form() {
  const chain = use(NavigationBlockContext);
  // Hands the chain's functions to the tests, which run outside React and can't read the context.
  useEffect(() => void ({ block, releaseAll } = chain), [chain]);
  const navigate = useNavigate();
  const [isRedirected, redirect] = useState(false);
  return (
    <>
      <Link to="/link">link</Link>
      <Link to="/moved">moved</Link>
      <button onClick={() => navigate("/code")}>code</button>
      <button onClick={() => redirect(true)}>redirect</button>
      {isRedirected && <Navigate to="/redirect" />}
    </>
  );
}

beforeEach(async () => {
  router = createMemoryRouter(
    [
      { path: "/form", element: <Form /> },
      { path: "/moved", element: <Navigate to="/here" replace /> },
      { path: "/here", loader: async () => null, element: null },
      { path: "*", element: null },
    ],
    { initialEntries: ["/form"] },
  );
  const root = createRoot(document.body.appendChild(document.createElement("div")));
  // Awaiting an asynchronous `act` also lets microtasks run, which `RouterRoot` uses to pass
  // completed navigations to the pages.
  await act(async () => root.render(<RouterRoot router={router} />));
  unmount = () => act(() => root.unmount());
});
afterEach(() => unmount());

const click = (text: string) =>
  act(async () => [...document.querySelectorAll<HTMLElement>("a, button")].find((element) => element.textContent === text)!.click());
/**
 * `dispatchEvent` returns false once a listener cancels the event, so true here means that the
 * browser would ask.
 */
const asksBeforeClosing = () => !window.dispatchEvent(new Event("beforeunload", { cancelable: true }));

test.each(["link", "code", "redirect"])("a navigation by %s waits until the blocker continues it", async (way) => {
  let continueNavigation = () => {};
  // Keeps the continuation without calling it, so the navigation stays pending at "/form" until
  // the test calls it.
  const release = block((next) => (continueNavigation = next));
  await click(way);
  expect(router.state.location.pathname).toBe("/form");

  await act(async () => continueNavigation());
  expect(router.state.location.pathname).toBe(`/${way}`);
  release();
});

test("a page that only redirects leaves no history entry", async () => {
  await click("moved");
  // The link pushes "/moved", then the redirect replaces that entry. A last action of "PUSH" would
  // mean that Back leads to the redirect again.
  expect([router.state.location.pathname, router.state.historyAction]).toEqual(["/here", "REPLACE"]);
});

test("the latest blocker is called first, and an older one only if the latest continues", async () => {
  // The older blocker continues at once and the newer never does, so the first click stops at the
  // newer one.
  const older = vi.fn<NavigationBlocker>((next) => next());
  const newer = vi.fn<NavigationBlocker>();
  const releases = [block(older), block(newer)];
  await click("link");
  expect([newer.mock.calls.length, older.mock.calls.length, router.state.location.pathname]).toEqual([1, 0, "/form"]);

  // Removes the newer blocker, so the second click reaches the older one, which lets it through.
  releases.pop()!();
  await click("link");
  expect([older.mock.calls.length, router.state.location.pathname]).toEqual([1, "/link"]);
  releases.pop()!();
});

test("closing the window asks for confirmation until every blocker is released", () => {
  const releases = [block(() => {}), block(() => {})];
  expect(asksBeforeClosing()).toBe(true);
  releases.pop()!();
  expect(asksBeforeClosing()).toBe(true);
  releases.pop()!();
  expect(asksBeforeClosing()).toBe(false);

  // The returned release function is dropped, so only `releaseAll` can remove this blocker.
  block(() => {});
  releaseAll();
  expect(asksBeforeClosing()).toBe(false);
});
