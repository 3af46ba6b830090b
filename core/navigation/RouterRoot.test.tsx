// @vitest-environment jsdom
import { act, use, useEffect, useState } from "react";
import { createRoot } from "react-dom/client";
import { createMemoryRouter, Link, Navigate, useNavigate } from "react-router";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { NavigationBlocker } from "./navigationChain.ts";
import { NavigationBlockContext, RouterRoot } from "./RouterRoot.tsx";

vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

let router: ReturnType<typeof createMemoryRouter>;
let block: (blocker: NavigationBlocker) => () => void;
let releaseAll: () => void;
let unmount: () => void;

function Form() {
  const chain = use(NavigationBlockContext);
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
  await act(async () => root.render(<RouterRoot router={router} />));
  unmount = () => act(() => root.unmount());
});
afterEach(() => unmount());

const click = (text: string) =>
  act(async () => [...document.querySelectorAll<HTMLElement>("a, button")].find((element) => element.textContent === text)!.click());
const isHeldOnClose = () => !window.dispatchEvent(new Event("beforeunload", { cancelable: true }));

test.each(["link", "code", "redirect"])("a changed form holds a navigation by %s until it lets it go", async (way) => {
  let goOn = () => {};
  const release = block((next) => (goOn = next));
  await click(way);
  expect(router.state.location.pathname).toBe("/form");

  await act(async () => goOn());
  expect(router.state.location.pathname).toBe(`/${way}`);
  release();
});

test("a page that only leads on leaves no trace in the history", async () => {
  await click("moved");
  expect([router.state.location.pathname, router.state.historyAction]).toEqual(["/here", "REPLACE"]);
});

test("the form changed last is asked first, and while it refuses nobody else is asked", async () => {
  const older = vi.fn<NavigationBlocker>((next) => next());
  const newer = vi.fn<NavigationBlocker>();
  const releases = [block(older), block(newer)];
  await click("link");
  expect([newer.mock.calls.length, older.mock.calls.length, router.state.location.pathname]).toEqual([1, 0, "/form"]);

  releases.pop()!();
  await click("link");
  expect([older.mock.calls.length, router.state.location.pathname]).toEqual([1, "/link"]);
  releases.pop()!();
});

test("closing the window is held exactly while a form is changed", () => {
  const releases = [block(() => {}), block(() => {})];
  expect(isHeldOnClose()).toBe(true);
  releases.pop()!();
  expect(isHeldOnClose()).toBe(true);
  releases.pop()!();
  expect(isHeldOnClose()).toBe(false);

  block(() => {});
  releaseAll();
  expect(isHeldOnClose()).toBe(false);
});
