/*
 * Renders `GoBackButton` to static HTML inside a `MemoryRouter` and checks the URL and label it
 * takes from the navigation state, the props or the route. The translator has to be started and
 * the "users" namespace loaded first, because some labels are translated.
 */
import { renderToStaticMarkup } from "react-dom/server";
import { MemoryRouter, Route, Routes } from "react-router";
import { beforeAll, expect, test } from "vitest";
import { loadNamespaces, startTranslator } from "#core/i18n/translator.ts";
import type { ReturnState } from "#core/navigation/useReturnTo.ts";
import { GoBackButton } from "./GoBackButton.tsx";

beforeAll(async () => {
  const texts = { pages: { back: "Back to {{name}}" } };
  // The real core texts supply "Go to previous page", while "users" is a stub with the single key
  // that the cases use.
  await startTranslator({ core: () => import("#core/texts/en/index.ts"), users: async () => ({ default: texts }) }, "en-GB");
  await loadNamespaces("users");
});

// URL and title fall back differently: a URL without a title gets the generic label instead of
// `text`, but a title without a URL is dropped, and both props apply.
test.each<[string, expected: string, ReturnState | null]>([
  ["nothing", "/users Employees", null],
  [
    "a translation key and its values",
    "/x Back to Ann",
    { returnTo: "/x", returnToTitle: "users:pages.back", optionsTitle: { name: "Ann" } },
  ],
  ["a translated title", "/x Back to J. Doe: notes", { returnTo: "/x", returnToTitle: "Back to J. Doe: notes" }],
  ["a title that looks like a translation key", "/x users:Ann.B", { returnTo: "/x", returnToTitle: "users:Ann.B" }],
  ["a URL without a title", "/x Go to previous page", { returnTo: "/x" }],
  ["a title without a URL", "/users Employees", { returnToTitle: "users:pages.back" }],
])("with %s in the navigation state, the back link is '%s'", (_, expected, state) => {
  const html = renderToStaticMarkup(
    <MemoryRouter initialEntries={[{ pathname: "/users/1", state }]}>
      <GoBackButton to="/users" text="Employees" />
    </MemoryRouter>,
  );
  // Without a match, `!` lets the index access throw, which also fails the test.
  expect(`${/href="(.*?)"/.exec(html)![1]} ${/truncate">(.*?)</.exec(html)![1]}`).toBe(expected);
});

test("pages below a record link back to it before it is loaded", () => {
  const html = renderToStaticMarkup(
    <MemoryRouter initialEntries={["/users/1/forms/evaluations"]}>
      <Routes>
        <Route path="/users/:id/forms/evaluations" element={<GoBackButton />} />
      </Routes>
    </MemoryRouter>,
  );
  // Neither `to` nor a state is given, so the URL can only come from the route.
  expect(html).toContain('href="/users/1"');
});
