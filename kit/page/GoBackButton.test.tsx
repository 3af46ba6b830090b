import { renderToStaticMarkup } from "react-dom/server";
import { MemoryRouter } from "react-router";
import { beforeAll, expect, test } from "vitest";
import { loadNamespaces, startTranslator } from "#core/i18n/translator.ts";
import type { ReturnState } from "#core/navigation/useReturnTo.ts";
import { GoBackButton } from "./GoBackButton.tsx";

beforeAll(async () => {
  const texts = { pages: { back: "Back to {{name}}" } };
  await startTranslator({ core: () => import("#core/texts/en/index.ts"), users: async () => ({ default: texts }) }, "en-GB");
  await loadNamespaces("users");
});

test.each<[string, ReturnState | null, string]>([
  ["no state", null, "/users Employees"],
  ["a text and its values", { returnTo: "/x", returnToTitle: "users:pages.back", optionsTitle: { name: "Ann" } }, "/x Back to Ann"],
  ["a translated caption", { returnTo: "/x", returnToTitle: "Back to J. Doe: notes" }, "/x Back to J. Doe: notes"],
  ["a caption that looks like a translation key", { returnTo: "/x", returnToTitle: "users:Ann.B" }, "/x users:Ann.B"],
  ["a URL without a title", { returnTo: "/x" }, "/x Go to previous page"],
  ["a title without a URL", { returnToTitle: "users:pages.back" }, "/users Employees"],
])("the back link with %s", (_, state, expected) => {
  const html = renderToStaticMarkup(
    <MemoryRouter initialEntries={[{ pathname: "/users/1", state }]}>
      <GoBackButton to="/users" text="Employees" />
    </MemoryRouter>,
  );
  expect(`${/href="(.*?)"/.exec(html)![1]} ${/truncate">(.*?)</.exec(html)![1]}`).toBe(expected);
});
