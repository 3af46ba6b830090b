// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { createMemoryRouter, useLocation } from "react-router";
import { expect, test, vi } from "vitest";
import { RouterRoot } from "#core/navigation/RouterRoot.tsx";
import { useNavigateAfterResponse } from "./useNavigateAfterResponse.ts";

vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

// The second column is the pathname expected at the end, the third the page chosen before the
// response arrives.
test.each([
  ["waited", "/offices/1", undefined],
  ["opened another page", "/calendar", "/calendar"],
  ["opened the next form at the same URL", "/offices/new", "/offices/new"],
  ["has chosen a page that is still loading", "/slow", "/slow"],
])("after a late response to a form, a user who %s is at %s", async (_, expected, nextUrl) => {
  let navigateAfterResponse: ReturnType<typeof useNavigateAfterResponse>;
  function FormPage() {
    // The key changes with each navigation, even to the same URL, and so identifies the form.
    navigateAfterResponse = useNavigateAfterResponse(useLocation().key);
    return null;
  }
  // Keeps the `/slow` route pending until `finishLoading` is called, so the response arrives while
  // the old page is still shown.
  const { promise: slowPage, resolve: finishLoading } = Promise.withResolvers<object>();
  const routes = [
    { path: "/slow", lazy: () => slowPage },
    { path: "/offices/new", element: <FormPage /> },
    { path: "*", element: <div /> },
  ];
  const router = createMemoryRouter(routes, { initialEntries: ["/offices/new"] });
  const root = createRoot(document.createElement("div"));
  await act(async () => root.render(<RouterRoot router={router} />));
  // Captured before navigating, since a new render of `FormPage` overwrites the variable.
  const navigateLater = navigateAfterResponse!;
  // The promise of `navigate` is deliberately not awaited: for `/slow` it would wait for
  // `finishLoading`, which is only called further below.
  await act(async () => void (nextUrl && router.navigate(nextUrl)));
  await act(async () => void (await navigateLater("/offices/1")));
  await act(async () => finishLoading({ element: <div /> }));
  expect(router.state.location.pathname).toBe(expected);
  await act(async () => root.unmount());
});
