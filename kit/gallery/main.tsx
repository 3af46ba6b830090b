/*
 * Starts a standalone page that shows the examples of one `*.gallery.tsx` file at a time. The hash
 * route names the file, whose module is loaded when its page opens, and each example becomes a
 * section of its own. Translations start first, then the store is created and receives a token,
 * and only then does React render, with the store outermost, followed by the router and the kit
 * providers. Language buttons change the translator, whose event in turn updates the locale of the
 * controls.
 */
import Button from "@mui/material/Button";
import { Suspense, useEffect, useState } from "react";
import { createRoot } from "react-dom/client";
import { Provider } from "react-redux";
import { createHashRouter, Link, useLocation } from "react-router";
import type { Texts, TextsLoader } from "#core/feature.ts";
import { languageOptions } from "#core/i18n/languages.ts";
import { changeI18n, startTranslator } from "#core/i18n/translator.ts";
import { RouterRoot } from "#core/navigation/RouterRoot.tsx";
import { authSlice } from "#core/session/authSlice.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { KitProviders } from "../KitProviders.tsx";
import "../theme/styles.css";
import type { Gallery } from "./gallery.ts";

/**
 * Maps each path to a function that imports the module, so opening one gallery does not load the
 * others. Vite resolves the patterns at build time, so they must stay literal strings.
 */
const galleryFiles = import.meta.glob<{ default: Gallery }>([
  "../**/*.gallery.tsx",
  "../../editor/**/*.gallery.tsx",
  "../../features/**/*.gallery.tsx",
]);
/**
 * Turns "../card/CardBox.gallery.tsx" into "CardBox". The folder is dropped, so file names must be
 * unique across all three patterns; of two equal names, only the later one stays reachable.
 */
const nameOf = (file: string) => file.split("/").at(-1)!.replace(".gallery.tsx", "");
const galleries = Object.fromEntries(Object.entries(galleryFiles).map(([file, load]) => [nameOf(file), load]));

/** "#/CardBox" shows all examples, "#/CardBox?only=Loading" a single one. */
function Page() {
  const { pathname, search } = useLocation();
  const name = pathname.slice(1);
  const [gallery, setGallery] = useState<Gallery>();
  const titles = Object.keys(gallery?.examples ?? {});
  // An explicit `only` wins, then the first example of a single gallery. Undefined shows all
  // examples, and a title that does not exist shows none.
  const only = new URLSearchParams(search).get("only") ?? (gallery?.isSingle ? titles[0] : undefined);
  useEffect(() => {
    // Removes the previous examples at once, so that they don't stay under the new name while its
    // module loads. An unknown name loads nothing and leaves the default title.
    setGallery(undefined);
    void galleries[name]?.().then((module) => setGallery(module.default));
  }, [name]);

  return (
    <div className="flex min-h-full">
      <nav className="w-56 flex-none border-r border-line p-3 max-md:hidden">
        {Object.keys(galleries)
          .sort()
          .map((key) => (
            <Link
              key={key}
              to={`/${key}`}
              className={`block rounded-md px-2 py-1 hover:bg-hover ${key === name ? "bg-accent-soft text-accent-ink" : ""}`}
            >
              {key}
            </Link>
          ))}
      </nav>
      <div className="min-w-0 flex-1">
        <header className="flex flex-wrap items-center gap-2 border-b border-line p-3">
          <h1 className="mr-auto text-base font-bold text-ink">{gallery?.title ?? "Gallery"}</h1>
          {languageOptions.map(({ code, iso }) => (
            <Button key={code} size="small" onClick={() => void changeI18n(iso)}>
              {code}
            </Button>
          ))}
          <Button size="small" onClick={() => document.documentElement.classList.toggle("dark")}>
            Light / dark
          </Button>
        </header>
        {gallery?.isSingle && (
          <div className="flex gap-4 px-6 pt-4">
            {titles.map((title) => (
              <Link key={title} to={`${pathname}?only=${title}`} className="text-accent-ink">
                {title}
              </Link>
            ))}
          </div>
        )}
        {Object.entries(gallery?.examples ?? {})
          .filter(([title]) => !only || title === only)
          .map(([title, Example]) => (
            <section key={title} data-example={title} aria-label={title} className="p-6">
              <h2 className="mb-3 text-xs font-semibold text-faint">{title}</h2>
              <Suspense>
                <Example />
              </Suspense>
            </section>
          ))}
      </div>
    </div>
  );
}

function Gallery() {
  const [controlLocale, setLocale] = useState<string>();
  useEffect(() => {
    // Looks the tag up by the same `iso` that the language buttons pass on. A tag without an
    // option sets the locale back to undefined.
    const updateLocale = (tag: string) => setLocale(languageOptions.find(({ iso }) => iso === tag)?.controlLocale);
    void import("i18next").then(({ default: i18next }) => i18next.on("languageChanged", updateLocale));
  }, []);
  return (
    <KitProviders controlLocale={controlLocale}>
      <Page />
    </KitProviders>
  );
}

const textFiles = import.meta.glob<{ default: Texts }>("../../features/*/texts/*.ts");
/**
 * "../../features/chat/texts/de.ts" splits into "..", "..", "features", "chat" and so on, so index
 * 3 is the feature. A feature appears once per language here, and `Object.fromEntries` below
 * reduces these to one loader. The path built in the loader must equal a key of `textFiles`
 * exactly.
 */
const featureTexts = Object.keys(textFiles)
  .map((file) => file.split("/")[3]!)
  .map((key): [string, TextsLoader] => [key, (language) => textFiles[`../../features/${key}/texts/${language}.ts`]!()]);
const texts: Record<string, TextsLoader> = {
  ...Object.fromEntries(featureTexts),
  // Stands after the spread, so a feature folder with the same name could not replace these texts.
  core: (language) => import(`../../core/texts/${language}/index.ts`),
};

await startTranslator(texts, "en-GB");
const store = createAppStore();
// Drafts require a signed-in user.
store.dispatch(authSlice.actions.touchToken({ token: "gallery" }));

// The single catch-all route leaves it to `Page` to read the gallery name from the location.
createRoot(document.getElementById("root")!).render(
  <Provider store={store}>
    <RouterRoot router={createHashRouter([{ path: "*", element: <Gallery /> }])} />
  </Provider>,
);
