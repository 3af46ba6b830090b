import i18next from "i18next";
import { initReactI18next } from "react-i18next";
import type { TextsLoader } from "../feature.ts";
import { defaultLanguage, textLanguage } from "./languages.ts";

const loaders = new Map<string, TextsLoader>();
const separator = ":";

/** English is fetched only by those who read it, or once some other language turns out to lack a text. */
let target = defaultLanguage;

async function loadTexts(tag: string, namespace: string) {
  return (await loaders.get(namespace)?.(textLanguage(tag)))?.default;
}

async function fillFromEnglish(namespace: string) {
  if (i18next.hasResourceBundle(defaultLanguage, namespace)) return;
  const texts = await loadTexts(defaultLanguage, namespace);
  if (texts) i18next.addResourceBundle(defaultLanguage, namespace, texts);
}

/**
 * Sets the translator up with a loader for each namespace. A component that names its namespace
 * (`useTranslation("positions")`) waits for these texts alone; the rest load when they are needed.
 */
export async function startTranslator(texts: Record<string, TextsLoader>, language: string) {
  for (const [namespace, loader] of Object.entries(texts)) loaders.set(namespace, loader);
  target = language;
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
    .use(initReactI18next)
    .init({
      lng: language,
      fallbackLng: defaultLanguage,
      load: "currentOnly",
      ns: ["core"],
      defaultNS: false,
      partialBundledLanguages: true,
      interpolation: { escapeValue: false },
      react: { bindI18nStore: "added" },
      appendNamespaceToMissingKey: true,
      parseMissingKeyHandler: (key) => {
        const [namespace = ""] = key.split(separator);
        if (target !== defaultLanguage && loaders.has(namespace)) void fillFromEnglish(namespace);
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

/** For workers, which speak up long after their section was left: makes sure that its texts are there. */
export const loadNamespaces = (...namespaces: string[]) => i18next.loadNamespaces(namespaces);

export const translate = i18next.t;
