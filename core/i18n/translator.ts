import i18next from "i18next";
import { initReactI18next } from "react-i18next";
import type { Texts, TextsLoader } from "../feature.ts";
import { fetchCode } from "../lazy.ts";
import { noop } from "../requests/errors.ts";
import { defaultLanguage, textLanguage } from "./languages.ts";
import { writeNumber } from "./numbers.ts";

const loaders = new Map<string, TextsLoader>();
/** Namespaces can be nested: "leave.types" contains the texts below `types` in "leave". */
const loaderOf = (namespace: string) => loaders.get(namespace.split(".")[0]!);
const isKnown = (namespace: string) => !!loaderOf(namespace);
const separator = ":";

/** Fallback namespace with texts that all sections share. */
const shared = "core.sections";

/** English loads only if it is the user's language, or if another language lacks a text. */
let target = defaultLanguage;

const tries = 3;
const connection = (wait: number) =>
  new Promise((resolve) => {
    if (globalThis.navigator?.onLine === false) addEventListener("online", resolve, { once: true });
    else setTimeout(resolve, wait);
  });

/** Loads texts, and retries when the connection is back. Language changes wait for it too. */
async function loadTexts(tag: string, namespace: string) {
  for (let count = 1; ; count++) {
    try {
      const load = loaderOf(namespace);
      const texts = load && (await fetchCode(() => load(textLanguage(tag)))).default;
      return namespace
        .split(".")
        .slice(1)
        .reduce<Texts | undefined>((held, name) => held?.[name] as Texts | undefined, texts);
    } catch (failure) {
      if (count >= tries) throw failure;
      await connection(count * 1000);
    }
  }
}

const englishCame = "englishCame";

async function fillFromEnglish(namespace: string) {
  const isThere = () => i18next.hasResourceBundle(defaultLanguage, namespace);
  const texts = isThere() ? undefined : await loadTexts(defaultLanguage, namespace);
  if (!texts || isThere()) return;
  i18next.addResourceBundle(defaultLanguage, namespace, texts);
  i18next.emit(englishCame);
}

type Find = typeof i18next.getFixedT;

/** Caches translations until texts load or the language changes, because the lookup is slow for rows of lists. */
function rememberTexts() {
  const find = i18next.getFixedT.bind(i18next);
  const askers = new Map<string, ReturnType<Find>>();
  const texts = new Map<string, string>();
  const forget = () => [askers, texts].forEach((held) => held.clear());
  for (const news of ["languageChanged", "loaded", englishCame]) i18next.on(news, forget);

  i18next.getFixedT = ((...place: Parameters<Find>) => {
    const name = JSON.stringify(place);
    const held = askers.get(name);
    if (held) return held;
    const ask = find(...place);
    const recall = (...question: Parameters<typeof ask>) => {
      const [key] = question;
      if (question.length > 1 || typeof key !== "string") return ask(...question);
      const known = texts.get(name + key);
      if (known !== undefined) return known;
      const text = ask(key);
      texts.set(name + key, text);
      return text;
    };
    const asker = Object.assign(recall, ask) as typeof ask;
    askers.set(name, asker);
    return asker;
  }) as Find;
}

/**
 * Configures the translator with a loader per namespace, and loads the first ones. `useTranslation("positions")` suspends until that
 * namespace is loaded; others load on demand.
 */
export async function startTranslator(texts: Record<string, TextsLoader>, language: string, first = ["core"]) {
  for (const [namespace, loader] of Object.entries(texts)) loaders.set(namespace, loader);
  target = language;
  i18next.on("languageChanged", (tag) => void (globalThis.document && (document.documentElement.lang = tag)));
  rememberTexts();
  await i18next
    .use({
      type: "backend",
      read: (tag: string, namespace: string, done: (error: unknown, texts?: object | null) => void) => {
        if (tag === defaultLanguage && target !== defaultLanguage) return done(null, null);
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
      format: (value: unknown) => (typeof value === "number" && !Number.isInteger(value) ? writeNumber(value) : value),
    })
    .use(initReactI18next)
    .init({
      lng: language,
      fallbackLng: defaultLanguage,
      load: "currentOnly",
      ns: [...first, shared].filter(isKnown),
      fallbackNS: shared,
      defaultNS: false,
      partialBundledLanguages: true,
      interpolation: { escapeValue: false, alwaysFormat: true },
      // Re-renders only components that wait for the loaded texts, except when English fills a visible gap.
      react: { bindI18n: `languageChanged ${englishCame}` },
      appendNamespaceToMissingKey: true,
      parseMissingKeyHandler: (key, standIn?: string) => {
        if (standIn !== undefined) return standIn;
        const [namespace = ""] = key.split(separator);
        if (!isKnown(namespace)) return key;
        if (i18next.hasResourceBundle(defaultLanguage, namespace)) console.error(`No language has words for "${key}"`);
        else if (target !== defaultLanguage) void fillFromEnglish(namespace);
        return key;
      },
    });
}

/** Changes the language of texts and dates after its texts are loaded. */
export async function changeI18n(tag: string) {
  if (tag === target) return;
  target = tag;
  await i18next.changeLanguage(tag);
}

/** Loads namespaces before they are needed. */
export async function loadNamespaces(...namespaces: string[]) {
  const missing = namespaces.filter((namespace) => isKnown(namespace) && !i18next.hasLoadedNamespace(namespace));
  // Loads only missing ones, because the library would also wait for all pending namespaces.
  if (missing.length) await i18next.loadNamespaces(missing);
}

/** Loads a page's code and further namespaces in parallel. */
export const withTranslations = async <M>(code: Promise<M>, ...namespaces: string[]): Promise<M> =>
  (await Promise.all([code, loadNamespaces(...namespaces)]))[0];

export const translate = i18next.t;
