// @vitest-environment jsdom
import { createTheme, ThemeProvider } from "@mui/material/styles";
import { act } from "react";
import { createRoot } from "react-dom/client";
import { createMemoryRouter, RouterProvider } from "react-router";
import { expect, test, vi } from "vitest";
import { PagedRows, type PagedList } from "./ListPage.tsx";

vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
const isPhone = true;
// Answers every media query with a match, whatever width is asked for. The listener functions do
// nothing, but exist so that code subscribing to changes can call them.
vi.stubGlobal("matchMedia", () => ({ matches: isPhone, addEventListener: vi.fn(), removeEventListener: vi.fn() }));

test("on phones, a record's page also links back to the page of the list", async () => {
  const ann = { id: "1", name: "Ann" };
  // Holds only part of a real list object, hence the cast through `unknown`.
  const records = { list: [ann], status: "success", filters: {} } as unknown as PagedList<typeof ann>;
  const returnState = { returnTo: "/surveys/7/assign", returnToTitle: "Onboarding" };
  const rows = (
    <PagedRows records={records} columns={[]} card={({ name }) => ({ name })} url={({ id }) => `/users/${id}`} state={returnState} />
  );
  // The path matches every address, so the rows are still rendered after the click has navigated
  // to "/users/1".
  const router = createMemoryRouter([{ path: "*", element: rows }]);
  const page = document.body.appendChild(document.createElement("div"));
  const root = createRoot(page);
  await act(async () =>
    root.render(
      <ThemeProvider theme={createTheme()}>
        <RouterProvider router={router} />
      </ThemeProvider>,
    ),
  );
  await act(async () => page.querySelector("a")!.click());
  // The whole state object must arrive with the navigation, since it carries both the address and
  // the title to return to.
  expect(router.state.location).toMatchObject({ pathname: "/users/1", state: returnState });
  await act(async () => root.unmount());
});
