import i18next from "i18next";
import { initReactI18next } from "react-i18next";
import type { Texts, TextsLoader } from "../feature.ts";
import { fetchCode } from "../lazy.ts";
import { noop } from "../requests/errors.ts";
import { defaultLanguage, textLanguage } from "./languages.ts";
import { formatNumber } from "./numbers.ts";

const loaders = new Map<string, TextsLoader>();
/** Namespaces can be nested: "leave.types" contains the texts below `types` in "leave". */
const loaderOf = (namespace: string) => loaders.get(namespace.split(".")[0]!);
const hasLoader = (namespace: string) => !!loaderOf(namespace);
const separator = ":";

/** Fallback namespace with texts that all sections share. */
const sharedNamespace = "core.sections";

let currentLanguage = defaultLanguage;

const maxAttempts = 3;
/** Waits until the browser is online, or for the delay if it already is. */
const waitForConnection = (delay: number) =>
  new Promise((resolve) => {
    if (globalThis.navigator?.onLine === false) addEventListener("online", resolve, { once: true });
    else setTimeout(resolve, delay);
  });

/** Loads the texts of a namespace. Retries failed requests after a delay, or when the connection is back. */
async function loadTexts(tag: string, namespace: string) {
  for (let attempt = 1; ; attempt++) {
    try {
      const load = loaderOf(namespace);
      const texts = load && (await fetchCode(() => load(textLanguage(tag)))).default;
      return namespace
        .split(".")
        .slice(1)
        .reduce<Texts | undefined>((node, name) => node?.[name] as Texts | undefined, texts);
    } catch (failure) {
      if (attempt >= maxAttempts) throw failure;
      await waitForConnection(attempt * 1000);
    }
  }
}

/** Event after which components show English texts that their language lacks. */
const englishLoaded = "englishLoaded";

async function fillFromEnglish(namespace: string) {
  const isLoaded = () => i18next.hasResourceBundle(defaultLanguage, namespace);
  const texts = isLoaded() ? undefined : await loadTexts(defaultLanguage, namespace);
  if (!texts || isLoaded()) return;
  i18next.addResourceBundle(defaultLanguage, namespace, texts);
  i18next.emit(englishLoaded);
}

type GetFixedT = typeof i18next.getFixedT;

/** Caches translations until texts load or the language changes, because the lookup is slow for rows of lists. */
function cacheTranslations() {
  const getFixedT = i18next.getFixedT.bind(i18next);
  const translators = new Map<string, ReturnType<GetFixedT>>();
  const translations = new Map<string, string>();
  const clearCaches = () => [translators, translations].forEach((cache) => cache.clear());
  for (const event of ["languageChanged", "loaded", englishLoaded]) i18next.on(event, clearCaches);

  i18next.getFixedT = ((...scope: Parameters<GetFixedT>) => {
    const cacheKey = JSON.stringify(scope);
    const cached = translators.get(cacheKey);
    if (cached) return cached;
    const lookUp = getFixedT(...scope);
    const translateCached = (...args: Parameters<typeof lookUp>) => {
      const [key] = args;
      if (args.length > 1 || typeof key !== "string") return lookUp(...args);
      const translation = translations.get(cacheKey + key);
      if (translation !== undefined) return translation;
      const text = lookUp(key);
      translations.set(cacheKey + key, text);
      return text;
    };
    const translator = Object.assign(translateCached, lookUp) as typeof lookUp;
    translators.set(cacheKey, translator);
    return translator;
  }) as GetFixedT;
}

/**
 * Configures the translator with a loader per namespace, and loads the first ones. `useTranslation("positions")` suspends until that
 * namespace is loaded; others load on demand.
 */
export async function startTranslator(textLoaders: Record<string, TextsLoader>, language: string, initialNamespaces = ["core"]) {
  for (const [namespace, loader] of Object.entries(textLoaders)) loaders.set(namespace, loader);
  currentLanguage = language;
  i18next.on("languageChanged", (tag) => void (globalThis.document && (document.documentElement.lang = tag)));
  cacheTranslations();
  await i18next
    .use({
      type: "backend",
      read: (tag: string, namespace: string, done: (error: unknown, texts?: object | null) => void) => {
        // The library requests the fallback language, too. Its texts load only when another language lacks one.
        if (tag === defaultLanguage && currentLanguage !== defaultLanguage) return done(null, null);
        loadTexts(tag, namespace).then(
          (found) => done(null, found),
          (error) => done(error, null),
        );
      },
    })
    .use({
      type: "formatter",
      init: noop,
      add: noop,
      addCached: noop,
      format: (value: unknown) => (typeof value === "number" && !Number.isInteger(value) ? formatNumber(value) : value),
    })
    .use(initReactI18next)
    .init({
      lng: language,
      fallbackLng: defaultLanguage,
      load: "currentOnly",
      ns: [...initialNamespaces, sharedNamespace].filter(hasLoader),
      fallbackNS: sharedNamespace,
      defaultNS: false,
      partialBundledLanguages: true,
      interpolation: { escapeValue: false, alwaysFormat: true },
      // Re-renders only components that wait for the loaded texts, except when English fills a visible gap.
      react: { bindI18n: `languageChanged ${englishLoaded}` },
      appendNamespaceToMissingKey: true,
      parseMissingKeyHandler: (key, defaultValue?: string) => {
        if (defaultValue !== undefined) return defaultValue;
        const [namespace = ""] = key.split(separator);
        if (!hasLoader(namespace)) return key;
        if (i18next.hasResourceBundle(defaultLanguage, namespace)) console.error(`No language has a text for "${key}"`);
        else if (currentLanguage !== defaultLanguage) void fillFromEnglish(namespace);
        return key;
      },
    });
}

/** Changes the language of texts and dates after its texts are loaded. */
export async function changeI18n(tag: string) {
  if (tag === currentLanguage) return;
  currentLanguage = tag;
  await i18next.changeLanguage(tag);
}

/** Namespaces that the first page requested before the translator had started. */
const earlyNamespaces = new Set<string>();

/** Loads namespaces before they are needed. Before the translator has started, the next call loads them. */
export async function loadNamespaces(...namespaces: string[]) {
  if (!i18next.isInitialized) return namespaces.forEach((namespace) => earlyNamespaces.add(namespace));
  const missing = [...earlyNamespaces, ...namespaces].filter((namespace) => hasLoader(namespace) && !i18next.hasLoadedNamespace(namespace));
  // Loads only missing ones, because the library would also wait for all pending namespaces.
  if (missing.length) await i18next.loadNamespaces(missing);
  earlyNamespaces.clear();
}

/** Loads a page's code and further namespaces in parallel. */
export const withTranslations = async <M>(code: Promise<M>, ...namespaces: string[]): Promise<M> =>
  (await Promise.all([code, loadNamespaces(...namespaces)]))[0];

export const translate = i18next.t;
