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
import { registerDraftSaver, onPageClosed } from "./draftSavers.ts";
import { RequireAuth } from "./gates.tsx";

// React expects this flag wherever act is used; without it, React warns that the environment is
// not set up for act.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

/**
 * The component is lazy, so "code is coming" would appear among the rendered texts if the gate
 * opened before the code had loaded.
 */
const Page = lazyNamed(async () => ({ Levels: () => "levels" }), "Levels");

/** Opens a staff page, and returns what was rendered in sequence and the final URL. */
async function openPath(path: string, response: () => Promise<unknown>, savedSession?: { token: string; refresh: string; view: string }) {
  // The store reads this when it is created, so it must be written first. Without a saved session,
  // JSON.stringify drops the undefined value and stores "{}", which leaves the store without a
  // token.
  localStorage.setItem("state", JSON.stringify({ auth: savedSession }));
  const get = vi.spyOn(httpClient, "get").mockImplementation(response as never);
  const router = createMemoryRouter(
    applyRouteGuards([
      {
        path: "/",
        element: (
          <RequireAuth fallback="waiting">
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
    { initialEntries: [path] },
  );
  const box = document.createElement("div");
  const rendered: string[] = [];
  // The callback runs after each batch of DOM changes, so texts that are shown only for a moment
  // are recorded too, not just the final one.
  new MutationObserver(() => rendered.push(box.textContent)).observe(box, { childList: true, subtree: true, characterData: true });
  const root = createRoot(box);
  const store = createAppStore([]);
  await act(async () =>
    root.render(
      <Provider store={store}>
        <RouterProvider router={router} />
      </Provider>,
    ),
  );
  // Lets promises and state updates left over from the first act settle before the location is
  // read.
  await act(async () => {});
  const { pathname, state } = router.state.location;
  await act(async () => root.unmount());
  // The set keeps the first occurrence of each text, so a screen that came back later would not be
  // listed twice. The filter drops the empty text of an empty box.
  return { rendered: [...new Set(rendered)].filter(Boolean), pathname, from: state?.from, requestCount: get.mock.calls.length };
}

const savedSession = { token: "t", refresh: "r", view: "v" };
const session = { id: "u", permissions: ["all"], modules: [] };

test("a saved session is confirmed without a redirect, and the complete page renders at once", async () => {
  // "code is coming" is absent because the gate shows "waiting" until the page is ready, or for at
  // most 1500 ms. The one request is the session check.
  expect(await openPath("/levels?a=1", async () => ({ data: { data: session } }), savedSession)).toEqual({
    rendered: ["waiting", "levels"],
    pathname: "/levels",
    from: undefined,
    requestCount: 1,
  });
});

// Each case makes the check end as "unconfirmed", so the whole path is kept for the return, even
// without a consent. In the last one the request succeeds, but `demoLoading` alone is enough to
// refuse the page.
test.each([
  ["is rejected", () => Promise.reject({ response: { status: 401 } }), "/levels?a=1"],
  ["cannot be confirmed now", () => Promise.reject(new Error("Network Error")), "/levels?a=1"],
  ["waits for demo data", async () => ({ data: { data: { ...session, demoLoading: true } } }), "/levels?a=1"],
])("a saved session that %s redirects to the sign-in pages, with the URL to return to", async (_how, response, from) => {
  expect(await openPath("/levels?a=1", response, savedSession)).toMatchObject({
    rendered: ["waiting", "sign in"],
    pathname: "/auth",
    from,
  });
});

// Without a token, the check starts as "done": "waiting" is never rendered and no request is sent.
// The path is passed on as it stands in the URL, so "%40" stays encoded.
test.each([
  ["/levels?a=1", "/"],
  // This page uses the consent to connect an account, so it opens again after signing in.
  ["/levels?consent=c&email=a%40b.test", "/levels?consent=c&email=a%40b.test"],
])("opening %s without a session redirects to the sign-in pages, from which the user gets to %s", async (path, from) => {
  const response = () => Promise.reject(new Error("unexpected request"));
  expect(await openPath(path, response)).toMatchObject({ rendered: ["sign in"], from, requestCount: 0 });
});

test("unsaved input is saved if the user loses the permission for the page, but not if the user leaves the page", async () => {
  const save = vi.fn(() => true);
  const listener = vi.fn<(isSaved: boolean) => void>();
  const stop = onPageClosed(listener);
  const Form = () => {
    // Without a dependency list, the effect runs after every render. The function returned by the
    // registration is its cleanup, so the previous registration is removed before the next one is
    // added.
    useEffect(() => registerDraftSaver(save));
    return "form";
  };
  const store = createAppStore([]);
  const setPermissions = (permissions: string[]) =>
    act(async () => store.dispatch(authSlice.actions.touchToken({ ...session, permissions })));
  const router = createMemoryRouter(
    applyRouteGuards([
      { path: "/", element: "start" },
      { path: "/new", element: <Form />, permissions: ["levels.module.write"] },
    ]),
    { initialEntries: ["/new"] },
  );
  // The permission must be there before the first render, or the guard would redirect at once and
  // the form would never open.
  await setPermissions(["levels.module.write"]);
  const root = createRoot(document.createElement("div"));
  const renderPage = () =>
    root.render(
      <Provider store={store}>
        <RouterProvider router={router} />
      </Provider>,
    );
  await act(async () => renderPage());
  // The permission is still held while the form unmounts, so the guard never sees it withdrawn and
  // does not call `closePage`.
  await act(() => router.navigate("/"));
  expect([save.mock.calls, listener.mock.calls]).toEqual([[], []]);
  await act(() => router.navigate("/new"));
  // The guard saves in a layout effect, which runs before the cleanup of the form's passive
  // effect. The form is therefore still registered although the same commit removes it.
  await setPermissions([]);
  expect([router.state.location.pathname, save.mock.calls.length, listener.mock.calls]).toEqual(["/", 1, [[true]]]);
  // Listeners are kept in a set of the module, so this one would outlive the test.
  stop();
  await act(async () => root.unmount());
});
