// @vitest-environment jsdom
import { act, Suspense } from "react";
import { createRoot } from "react-dom/client";
import { useTranslation } from "react-i18next";
import { afterAll, expect, test, vi } from "vitest";
import type { TextLanguage, Texts } from "../feature.ts";
import { localizeDecimals, formatNumber } from "./numbers.ts";
import { changeI18n, loadNamespaces, startTranslator, translate } from "./translator.ts";

vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

/**
 * The gaps matter: `new` exists only in English, and `add` is both a shared text in
 * `core.sections` and a text of its own in `levels.types`.
 */
const texts: Record<string, Partial<Record<TextLanguage, Texts>>> = {
  core: { en: { save: "Save", new: "New here" }, uk: { save: "Зберегти", sections: { reload: "Оновити", add: "Додати" } } },
  levels: {
    en: { count_one: "{{count}} level", count_other: "{{count}} levels" },
    uk: { count_few: "{{count}} рівні", count_other: "{{count}} рівня", types: { add: "Додати тип" } },
  },
  page: { uk: { title: "Сторінка" } },
};
/**
 * Compared as a set, because "core" and "core.sections" share a loader, which can log "core uk"
 * more than once.
 */
const fetched: string[] = [];
const loaders = Object.fromEntries(
  Object.entries(texts).map(([namespace, languages]) => [
    namespace,
    async (language: TextLanguage) => {
      fetched.push(`${namespace} ${language}`);
      return { default: languages[language]! };
    },
  ]),
);
// Never settles, so this namespace stays pending once requested.
loaders.never = () => new Promise(() => {});

let renderCount = 0;
function Buttons() {
  const { t } = useTranslation("core");
  renderCount++;
  return `${t("core:save")} ${t("core:new")}`;
}
const Levels = () => useTranslation("levels").t("levels:count", { count: 3 });
const box = document.createElement("div");
const root = createRoot(box);
afterAll(() => act(async () => root.unmount()));

// The tests use the same translator, which cannot be started twice, so each continues where the previous one ended.
test("only the shared texts load at the start", async () => {
  // Before the start, this only remembers "page" and calls no loader.
  await loadNamespaces("page");
  await startTranslator(loaders, "uk-UA");
  expect(new Set(fetched)).toEqual(new Set(["core uk"]));
});

test("English replaces a text that the language lacks", async () => {
  // The first lookup of `new` finds nothing and starts loading English. The event after that load
  // renders the component again.
  await act(async () => root.render(<Buttons />));
  expect(box.textContent).toBe("Зберегти New here");
  expect(new Set(fetched)).toEqual(new Set(["core uk", "core en"]));
});

test("texts that were requested before the start load with the next ones", async () => {
  // Needs no arguments, because "page" is still remembered from before the start.
  await act(() => loadNamespaces());
  expect(translate("page:title")).toBe("Сторінка");
});

test("loading further texts does not re-render components without them", async () => {
  renderCount = 0;
  // "unknown" has no loader and is filtered out. Loading "levels" emits no event that mounted
  // components listen to.
  await act(() => loadNamespaces("levels", "unknown"));
  expect(renderCount).toBe(0);
});

test("a nested namespace has its own texts, and falls back to the shared ones", async () => {
  await act(() => loadNamespaces("levels.types"));
  // The first and last keys are missing in their own namespaces, so both come from
  // "core.sections".
  expect(["levels:add", "levels.types:add", "levels.types:reload"].map((key) => translate(key))).toEqual([
    "Додати",
    "Додати тип",
    "Оновити",
  ]);
});

test("numbers have the decimal separator of the language", () => {
  // In Ukrainian, 1.5 takes the form `count_other`. Passing `digits` makes 25 skip the shortcut
  // for small integers, which would give "25".
  expect([translate("levels:count", { count: 1.5 }), formatNumber(25, 1), localizeDecimals("12.5%")]).toEqual([
    "1,5 рівня",
    "25,0",
    "12,5%",
  ]);
});

test("changing the language updates all visible texts", async () => {
  await act(async () =>
    root.render(
      <Suspense>
        <Levels /> <Buttons />
      </Suspense>,
    ),
  );
  // The count 3 selects `count_few` in Ukrainian, but `count_other` in English.
  expect(box.textContent).toBe("3 рівні Зберегти New here");
  // The translator's current language changes before the library loads texts, so English is no
  // longer skipped.
  await act(() => changeI18n("en-GB"));
  expect(box.textContent).toBe("3 levels Save New here");
});

test("loading a loaded namespace does not wait for pending ones", async () => {
  // Not awaited, as it would never finish. The next call leaves out loaded namespaces and
  // therefore has nothing to wait for.
  void loadNamespaces("never");
  await expect(loadNamespaces("levels")).resolves.toBeUndefined();
});
