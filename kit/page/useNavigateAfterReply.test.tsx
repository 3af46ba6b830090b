// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { createMemoryRouter, RouterProvider, useLocation } from "react-router";
import { expect, test, vi } from "vitest";
import { useNavigateAfterResponse } from "./useNavigateAfterResponse.ts";

// React warns about updates inside `act` unless this global is set.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

// The second column is the navigation made before the reply, the third the pathname expected after
// it.
test.each([
  ["has waited", undefined, "/offices/1"],
  ["has gone to another page", "/calendar", "/calendar"],
  ["has opened the next form at the same address", "/offices/new", "/offices/new"],
])("after a late reply to a form, whoever %s is where they want to be", async (_, gone, expected) => {
  let leadOn: ReturnType<typeof useNavigateAfterResponse>;
  function FormPage() {
    // The router gives each navigation a new key, so two visits to `/offices/new` count as
    // different forms.
    leadOn = useNavigateAfterResponse(useLocation().key);
    return null;
  }
  const routes = [
    { path: "/offices/new", element: <FormPage /> },
    { path: "*", element: <div /> },
  ];
  const router = createMemoryRouter(routes, { initialEntries: ["/offices/new"] });
  const root = createRoot(document.createElement("div"));
  await act(async () => root.render(<RouterProvider router={router} />));
  // Keeps the function of the first form, as a pending request would. Opening the next form
  // renders `FormPage` again and replaces `leadOn`, which would then belong to the new form.
  const afterReply = leadOn!;
  if (gone) await act(() => router.navigate(gone));
  await act(async () => void (await afterReply("/offices/1")));
  expect(router.state.location.pathname).toBe(expected);
  await act(async () => root.unmount());
});
