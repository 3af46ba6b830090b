import i18next from "i18next";
import { initReactI18next } from "react-i18next";
import type { Texts, TextsLoader } from "../feature.ts";
import { fetchCode } from "../lazy.ts";
import { noop } from "../requests/errors.ts";
import { defaultLanguage, textLanguage } from "./languages.ts";
import { writeNumber } from "./numbers.ts";

const loaders = new Map<string, TextsLoader>();
/** A namespace may be a part of another: "leave.types" is what stands below `types` in the texts of "leave". */
const loaderOf = (namespace: string) => loaders.get(namespace.split(".")[0]!);
const isKnown = (namespace: string) => !!loaderOf(namespace);
const separator = ":";

/** What all sections say alike, for the words that one does not say itself. */
const shared = "core.sections";

/** English is fetched only by those who read it, or once some other language turns out to lack a text. */
let target = defaultLanguage;

const tries = 3;
const connection = (wait: number) =>
  new Promise((resolve) => {
    if (globalThis.navigator?.onLine === false) addEventListener("online", resolve, { once: true });
    else setTimeout(resolve, wait);
  });

/** What is to be read waits for its texts, also until the connection is back. A change of the language waits with it. */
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

/** Finding a text is slow, and each row of a list asks for the same few. What was found is kept until texts come or the language changes. */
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
 * Sets the translator up with a loader for each namespace, and loads the first ones. A component that names its namespace
 * (`useTranslation("positions")`) waits for these texts alone; the rest load when they are needed.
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
      // texts that arrive concern only those who wait for them, unless they fill a gap that is on the screen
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

/** Switches the translator and the dates to a language once its texts have come. */
export async function changeI18n(tag: string) {
  if (tag === target) return;
  target = tag;
  await i18next.changeLanguage(tag);
}

/** Makes sure that texts are there before anything that shows them asks for them. */
export async function loadNamespaces(...namespaces: string[]) {
  const missing = namespaces.filter((namespace) => isKnown(namespace) && !i18next.hasLoadedNamespace(namespace));
  // the translator would wait for all others too that are on their way, without a connection for long
  if (missing.length) await i18next.loadNamespaces(missing);
}

/** The code of a page together with the words of other sections that it says: one after another they would hold it up. */
export const withTranslations = async <M>(code: Promise<M>, ...namespaces: string[]): Promise<M> =>
  (await Promise.all([code, loadNamespaces(...namespaces)]))[0];

export const translate = i18next.t;
