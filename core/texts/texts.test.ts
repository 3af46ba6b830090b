import { expect, test } from "vitest";
import { features } from "#features/index.ts";

interface Texts {
  [key: string]: string | Texts;
}

const files = import.meta.glob<Texts>(["/core/texts/*/index.ts", "/{app,editor,features,kit}/**/texts/{en,uk,ru}.ts"], {
  eager: true,
  import: "default",
});

const descriptors = import.meta.glob<string>("/features/*/index.ts", { eager: true, query: "?raw", import: "default" });

const pluralForms = {
  en: ["one", "other"],
  uk: ["one", "few", "many", "other"],
  ru: ["one", "few", "many", "other"],
};
type Language = keyof typeof pluralForms;

const flatten = (tree: Texts, path = ""): [key: string, text: string][] =>
  Object.entries(tree).flatMap(([name, value]) => (typeof value === "string" ? [[path + name, value]] : flatten(value, `${path}${name}.`)));

/** The keys that a language needs, each with the English text that says what it has to hold. */
function neededTexts(language: Language, english: Map<string, string>) {
  return new Map(
    [...english].flatMap(([key, text]): [string, string][] => {
      const base = key.replace(/_(one|few|many|other)$/, "");
      if (base === key || !english.has(`${base}_one`)) return [[key, text]];
      const plural = english.get(`${base}_other`) ?? text;
      return pluralForms[language].map((form) => [`${base}_${form}`, plural]);
    }),
  );
}

/** What screens fill in or draw themselves: "{{count}}", "<0>". */
const slots = (texts: Map<string, string>) =>
  Object.fromEntries([...texts].map(([key, text]) => [key, (text.match(/\{\{.*?\}\}|<.*?>/g) ?? []).sort().join(" ")]));

/** The texts of a folder as screens get them: those of a dictionary lie over what all dictionaries say alike. */
function textsOf(folder: string, language: Language) {
  const own = files[`${folder}/${language}.ts`] ?? files[`${folder}/${language}/index.ts`] ?? {};
  const isDictionary = descriptors[folder.replace(/texts$/, "index.ts")]?.includes("dictionaryFeature(");
  return new Map([...flatten((isDictionary && files[`/kit/dictionary/texts/${language}.ts`]) || {}), ...flatten(own)]);
}

const folders = Object.keys(files).flatMap((path) => path.match(/^.*(?=\/en(\/index)?\.ts$)/)?.[0] ?? []);
const cases = folders.flatMap((folder) => (["en", "uk", "ru"] as const).map((language) => ({ folder, language })));

test.each(cases)("$folder has every text in $language", ({ folder, language }) => {
  const texts = textsOf(folder, language);
  const needed = neededTexts(language, textsOf(folder, "en"));

  expect([...texts.keys()].sort()).toEqual([...needed.keys()].sort());
  expect([...texts].filter(([, text]) => !text.trim())).toEqual([]);
  if (language !== "en") expect(slots(texts)).toEqual(slots(needed));
});

test("a unit of time is a number, one space and one word, since screens draw the two apart", () => {
  const texts = Object.values(files).flatMap((tree) => flatten(tree));
  const units = texts.filter(([key]) => key.startsWith("components.dateTime."));

  expect(units.length).toBeGreaterThan(0);
  expect(units.filter(([, text]) => !/^\{\{count\}\} [^\s]+$/.test(text))).toEqual([]);
});

const namespaceOf = (folder: string) => (folder.startsWith("/app/layout") ? "layouts" : /^\/(?:features\/)?(\w+)/.exec(folder)![1]!);
const english = new Map(folders.map((folder) => [namespaceOf(folder), [...textsOf(folder, "en").keys()]]));
const sources = import.meta.glob<string>(["/{app,core,editor,features,kit}/**/*.{ts,tsx}", "!/**/*.{test,gallery}.*", "!/**/texts/**"], {
  eager: true,
  query: "?raw",
  import: "default",
});

/** "positions:pages.list.pageTitle.positions" has words, and so has what keys begin with: "positions:components". */
function hasWords(key: string) {
  const [namespace = "", path = ""] = key.split(":");
  const texts = english.get(namespace);
  if (!texts) return !path.includes("."); // "sm:hidden" and the like are no keys
  return texts.some((text) => text === path || text.startsWith(`${path}.`) || text.startsWith(`${path}_`));
}

test("there are words for every key that the code names", () => {
  const isEvent = (key: string) => /^\w+:(\w+\.(update|delete)|common\.notification\.\w+)$/.test(key);
  const named = Object.entries(sources).flatMap(([file, code]) =>
    [...code.matchAll(/["'`]([a-z]\w*:[a-z][\w.-]*)["'`]/gi)].map(([, key]) => ({ file, key: key! })),
  );
  expect(named.filter(({ key }) => !hasWords(key) && !isEvent(key))).toEqual([]);
});

/** What a feature hands to the client names its menu entries, rights and tabs by keys, many of them built by the kit. */
function keysIn(value: unknown): string[] {
  if (typeof value === "string") return /^\w+:[\w.-]+$/.test(value) ? [value] : [];
  return typeof value === "object" && value !== null && !("$$typeof" in value) ? Object.values(value).flatMap(keysIn) : [];
}

test("there are words for every key that the features' descriptors hold", async () => {
  const rights = features.flatMap(({ modules }) => modules?.roles?.permissions ?? []);
  const late = await Promise.all(rights.map((block) => ("load" in block ? block.load() : [])));
  const keys = keysIn([late, features.map(({ menu, modules }) => [menu, modules])]);
  expect(keys.length).toBeGreaterThan(100);
  expect(keys.filter((key) => !hasWords(key))).toEqual([]);
});

test("whoever tells how requests went has words for it", () => {
  const workers = Object.values(sources).flatMap((code) => [...code.matchAll(/use(?:RecordWorker|ResponseSnackbars)\("(\w+)"/g)]);
  const sections = Object.entries(descriptors).filter(([, code]) => /(dictionary|section)Feature\(/.test(code));
  const needed = [
    ...workers.flatMap(([, feature]) => ["validation", "error"].map((name) => `${feature}:module.notification.${name}.title`)),
    ...sections.flatMap(([file]) =>
      ["create.title", "update.title", "delete.title", "create.message", "update.message", "delete.message"].map(
        (name) => `${file.split("/")[2]}:module.notification.${name}`,
      ),
    ),
  ];
  expect(needed.filter((key) => !hasWords(key))).toEqual([]);
});
