// @vitest-environment jsdom
import { act, Suspense, useEffect } from "react";
import { createRoot } from "react-dom/client";
import { Provider } from "react-redux";
import { createMemoryRouter, Outlet, RouterProvider } from "react-router";
import { expect, test, vi } from "vitest";
import { lazyNamed } from "../lazy.ts";
import { applyRouteGuards } from "../navigation/applyRouteGuards.tsx";
import { httpClient } from "../requests/http.ts";
import { createAppStore } from "../state/createAppStore.ts";
import { authSlice } from "./authSlice.ts";
import { registerDraftSaver, onPageClosed } from "./farewell.ts";
import { RequireAuth } from "./gates.tsx";

vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

const Page = lazyNamed(async () => ({ Levels: () => "levels" }), "Levels");

/** Opens a staff page, and returns what was rendered in sequence and the final URL. */
async function open(address: string, answer: () => Promise<unknown>, kept?: { token: string; refresh: string; view: string }) {
  localStorage.setItem("state", JSON.stringify({ auth: kept }));
  const get = vi.spyOn(httpClient, "get").mockImplementation(answer as never);
  const router = createMemoryRouter(
    applyRouteGuards([
      {
        path: "/",
        element: (
          <RequireAuth waiting="waiting">
            <Outlet />
          </RequireAuth>
        ),
        children: [
          {
            path: "levels",
            element: (
              <Suspense fallback="code is coming">
                <Page />
              </Suspense>
            ),
          },
        ],
      },
      { path: "/auth", element: "sign in" },
    ]),
    { initialEntries: [address] },
  );
  const box = document.createElement("div");
  const drawn: string[] = [];
  new MutationObserver(() => drawn.push(box.textContent)).observe(box, { childList: true, subtree: true, characterData: true });
  const root = createRoot(box);
  const store = createAppStore([]);
  await act(async () =>
    root.render(
      <Provider store={store}>
        <RouterProvider router={router} />
      </Provider>,
    ),
  );
  await act(async () => {});
  const { pathname, state } = router.state.location;
  await act(async () => root.unmount());
  return { drawn: [...new Set(drawn)].filter(Boolean), pathname, from: state?.from, asked: get.mock.calls.length };
}

const kept = { token: "t", refresh: "r", view: "v" };
const session = { id: "u", permissions: ["all"], modules: [] };

test("a kept session is confirmed where the user is, and the page appears in one go", async () => {
  expect(await open("/levels?a=1", async () => ({ data: { data: session } }), kept)).toEqual({
    drawn: ["waiting", "levels"],
    pathname: "/levels",
    from: undefined,
    asked: 1,
  });
});

test.each([
  ["is refused", () => Promise.reject({ response: { status: 401 } }), "/levels?a=1"],
  ["cannot be confirmed now", () => Promise.reject(new Error("Network Error")), "/levels?a=1"],
  ["waits for demo data", async () => ({ data: { data: { ...session, demoLoading: true } } }), "/levels?a=1"],
])("a kept session that %s goes to the sign-in pages, which know the way back", async (_how, answer, from) => {
  expect(await open("/levels?a=1", answer, kept)).toMatchObject({ drawn: ["waiting", "sign in"], pathname: "/auth", from });
});

test.each([
  ["/levels?a=1", "/"],
  ["/levels?consent=c&email=a%40b.test", "/levels?consent=c&email=a%40b.test"],
])("who comes to %s without a session signs in and goes on at %s", async (address, from) => {
  const answer = () => Promise.reject(new Error("not to be asked"));
  expect(await open(address, answer)).toMatchObject({ drawn: ["sign in"], from, asked: 0 });
});

test("who loses the right to a page hears of it and keeps what was not saved there, and who just leaves it does not", async () => {
  const keep = vi.fn(() => true);
  const hear = vi.fn();
  const stop = onPageClosed(hear);
  const Form = () => {
    useEffect(() => registerDraftSaver(keep));
    return "form";
  };
  const store = createAppStore([]);
  const permit = (permissions: string[]) => act(async () => store.dispatch(authSlice.actions.touchToken({ ...session, permissions })));
  const router = createMemoryRouter(
    applyRouteGuards([
      { path: "/", element: "start" },
      { path: "/new", element: <Form />, permissions: ["levels.module.write"] },
    ]),
    { initialEntries: ["/new"] },
  );
  await permit(["levels.module.write"]);
  const root = createRoot(document.createElement("div"));
  const draw = () =>
    root.render(
      <Provider store={store}>
        <RouterProvider router={router} />
      </Provider>,
    );
  await act(async () => draw());
  await act(() => router.navigate("/"));
  expect([keep.mock.calls, hear.mock.calls]).toEqual([[], []]);
  await act(() => router.navigate("/new"));
  await permit([]);
  expect([router.state.location.pathname, keep.mock.calls.length, hear.mock.calls]).toEqual(["/", 1, [[true]]]);
  stop();
  await act(async () => root.unmount());
});
