/*
 * Checks the English, Ukrainian and Russian texts against each other and against the code that
 * uses them. Text trees are flattened into maps from dotted keys to strings, and the English map
 * decides which keys the other languages need. Later tests gather keys from raw sources, composed
 * templates, feature descriptors and section settings, and look them up with `hasTexts`. That
 * lookup knows the English keys alone, so a gap in another language shows up in the comparison of
 * folders instead.
 */
import { expect, test } from "vitest";
import type { RouteDescriptor } from "#core/feature.ts";
import { features } from "#features/index.ts";
import type { Section } from "#kit/section/section.ts";
import { composedTexts } from "./composedKeys.ts";
import { columnTitle, formTexts, listTexts, messageTexts, orderTexts, pickerTexts, recordTexts } from "#kit/section/translationKeys.ts";

interface Texts {
  [key: string]: string | Texts;
}

/**
 * Paths start with "/" at the project root, and `textsOf` builds the same form to look files up.
 * The core folder is read through its index, which joins its parts.
 */
const files = import.meta.glob<Texts>(["/core/texts/*/index.ts", "/{app,editor,features,kit}/**/texts/{en,uk,ru}.ts"], {
  eager: true,
  import: "default",
});

/**
 * Plural categories by language. In Ukrainian and Russian, 1 is "one", 2 is "few", 5 is "many" and
 * 1.5 is "other".
 */
const pluralForms = {
  en: ["one", "other"],
  uk: ["one", "few", "many", "other"],
  ru: ["one", "few", "many", "other"],
};
type Language = keyof typeof pluralForms;

/**
 * Joins nested names with dots: `{ a: { b: "x" } }` becomes `[["a.b", "x"]]`. The path passed down
 * already ends with a dot.
 */
const flatten = (tree: Texts, path = ""): [key: string, text: string][] =>
  Object.entries(tree).flatMap(([name, value]) => (typeof value === "string" ? [[path + name, value]] : flatten(value, `${path}${name}.`)));

/** Returns the keys that a language needs, with their English texts. Its plural forms follow from the English ones. */
function neededTexts(language: Language, english: Map<string, string>) {
  return new Map(
    [...english].flatMap(([key, text]): [string, string][] => {
      // "items_few" gives "items", while a key without a plural suffix stays as it is.
      const base = key.replace(/_(one|few|many|other)$/, "");
      // A key that merely ends in "_other" is no plural unless its "_one" sibling exists, so it is
      // needed unchanged.
      if (base === key || !english.has(`${base}_one`)) return [[key, text]];
      // Each form takes the placeholders of "_other". Ukrainian and Russian "one" also covers 21,
      // so it must show the number, while the English "_one" may leave it out.
      const plural = english.get(`${base}_other`) ?? text;
      // English "_one" and "_other" both expand to the full set of forms, and the map merges the
      // duplicates.
      return pluralForms[language].map((form) => [`${base}_${form}`, plural]);
    }),
  );
}

/** Returns the placeholders of each text, such as "{{count}}" and "<0>". */
const placeholdersOf = (texts: Map<string, string>) =>
  Object.fromEntries([...texts].map(([key, text]) => [key, (text.match(/\{\{.*?\}\}|<.*?>/g) ?? []).sort().join(" ")]));

/** Returns the texts of a folder, merged over the shared ones. */
function textsOf(folder: string, language: Language) {
  // The empty fallback turns an absent language into a list of missing keys instead of an
  // exception.
  const own = files[`${folder}/${language}.ts`] ?? files[`${folder}/${language}/index.ts`] ?? {};
  // Shared sections lose their "sections." prefix here, so they line up with the feature's own
  // keys.
  const shared = folder.startsWith("/features/") ? (files[`/core/texts/${language}/index.ts`]!.sections as Texts) : {};
  // For duplicate keys the last entry wins, so a feature's own text replaces the shared one.
  return new Map([...flatten(shared), ...flatten(own)]);
}

/** Folders with texts, such as "/features/loans/texts". */
const folders = Object.keys(files).flatMap((path) => path.match(/^.*(?=\/en(\/index)?\.ts$)/)?.[0] ?? []);
/**
 * English is included too, which catches blank texts and a "_one" without its "_other".
 */
const cases = folders.flatMap((folder) => (["en", "uk", "ru"] as const).map((language) => ({ folder, language })));

test.each(cases)("$folder has every text in $language", ({ folder, language }) => {
  const texts = textsOf(folder, language);
  const needed = neededTexts(language, textsOf(folder, "en"));

  // Fails on surplus keys as well as missing ones. Sorting is needed because the languages may
  // list their keys in a different order.
  expect([...texts.keys()].sort()).toEqual([...needed.keys()].sort());
  expect([...texts].filter(([, text]) => !text.trim())).toEqual([]);
  if (language === "en") return;
  // Placeholders are sorted within a text, so a translation may reorder them but not drop, add or
  // rename one.
  expect(placeholdersOf(texts)).toEqual(placeholdersOf(needed));
  // Names and URLs can equal the English text, but sentences, which have two lowercase words in a row, cannot.
  const isSentence = (text: string) => /\b[a-z]{2,} [a-z]{2,}\b/.test(text.replace(/\{\{.*?\}\}|<.*?>/g, "·"));
  expect([...texts].filter(([key, text]) => text === needed.get(key) && isSentence(text))).toEqual([]);
});

test("units of time consist of a number, a space and a word, because they are rendered separately", () => {
  const texts = Object.values(files).flatMap((tree) => flatten(tree));
  const units = texts.filter(([key]) => key.startsWith("components.dateTime."));

  // Without this, a renamed group would leave an empty list and the check below would pass.
  expect(units.length).toBeGreaterThan(0);
  // "{{count}} хв" passes, while a missing space or a second word after the number fails.
  expect(units.filter(([, text]) => !/^\{\{count\}\} [^\s]+$/.test(text))).toEqual([]);
});

test.each(["uk", "ru"] as const)("names quoted in %s texts exist in the client", (language) => {
  const texts = folders.flatMap((folder) => [...textsOf(folder, language)]);
  const allTexts = new Set(texts.map(([, text]) => text));
  // Leaves out quotes that contain a placeholder, such as «{{name}}», because their content is
  // known only at run time.
  const quotedNames = texts.flatMap(([key, text]) => [...text.matchAll(/«([^«»{]+)»/g)].map(([, name]) => ({ key, name: name! })));
  expect(quotedNames.length).toBeGreaterThan(50);
  expect(quotedNames.filter(({ name }) => !allTexts.has(name))).toEqual([]);
});

/** Returns the namespace of a folder's texts, which is the name of the feature or top folder. */
const namespaceOf = (folder: string) => (folder.startsWith("/app/layout") ? "layouts" : /^\/(?:features\/)?([^/]+)/.exec(folder)![1]!);
/**
 * "/features/loans/texts" is stored as "loans" and "/core/texts" as "core". Namespaces must be
 * unique, since a later folder would replace an earlier one.
 */
const englishKeys = new Map(folders.map((folder) => [namespaceOf(folder), [...textsOf(folder, "en").keys()]]));
/**
 * Loads the files as plain strings without running them. Tests, galleries and the texts themselves
 * are left out, so that they do not count as uses.
 */
const sources = import.meta.glob<string>(["/{app,core,editor,features,kit}/**/*.{ts,tsx}", "!/**/*.{test,gallery}.*", "!/**/texts/**"], {
  eager: true,
  query: "?raw",
  import: "default",
});
/** Returns the capture groups of each match in the code, with the file. */
const findInSources = (pattern: RegExp) =>
  Object.entries(sources).flatMap(([file, code]) =>
    [...code.matchAll(pattern)].map(([, ...found]) => ({ file, found: found as string[] })),
  );

/** Checks whether a key, or the prefix of a key, has texts. */
function hasTexts(key: string) {
  const [fullNamespace = "", path = ""] = key.split(":");
  // "leave.requests:components.form" is looked up in "leave" as "requests.components.form".
  const [namespace = "", ...inner] = fullNamespace.split(".");
  // Other strings with a colon, such as "sm:hidden", need no text.
  if (!englishKeys.has(namespace)) return !/\.[a-z]/i.test(path);
  // The prefix "a.b" matches "a.b", "a.b.c" and "a.b_one", but not "a.bc".
  const hasText = (name: string, prefix: string) =>
    englishKeys.get(name)!.some((text) => text === prefix || text.startsWith(`${prefix}.`) || text.startsWith(`${prefix}_`));
  // The fallback ignores the inner namespace: "leave.requests:pages.list" may also be found as
  // "sections.pages.list" in core.
  return hasText(namespace, [...inner, path].join(".")) || hasText("core", `sections.${path}`);
}

test("every key in the code has a text", () => {
  // Event names, such as "loans:common.update", look like keys.
  const isEvent = (key: string) => /^[\w-]+:(?!module|components)[\w.]+\.(update|delete|notification\.[\w.]+)$/.test(key);
  // The whole literal must look like a key. Templates with `${` do not match, and the test of
  // composed keys covers them.
  const usedKeys = findInSources(/["'`]([a-z][\w.-]*:[a-z][\w.-]*)["'`]/gi).map(({ file, found: [key] }) => ({ file, key: key! }));
  expect(usedKeys.filter(({ key }) => !hasTexts(key) && !isEvent(key))).toEqual([]);
});

/** Combinations that the types allow but the code never produces. Permissions have a separate test below. */
const unusedKeys = [
  /:rolesBlock\./,
  /^menu:auth\.helmetRegistration$/,
  /^analytics\.schemas:components\.mainInfoBox\.text\.(entity|period|format|timeStep)\./,
  /^automations:validation\.\w+\.(required|max)$/,
  /^candidates:modals\.statusDetermination\.validation\.required\.step$/,
  /^comments:components\.filesActionMenu\.title\.copy\.(posts|process_assign_treads|vacancies)$/,
  /^events:components\.recurrenceFields\.recurrenceFrequencySingleSelectField\.dialogTitle$/,
  /^inventory\.types:icons\.(DateRange|Event|Payments)$/,
  /^leave\.policies:components\.rules\.(info\.(day|month|week)|metric\.(dayPart|hoursNumber))$/,
  /^leave\.policies:components\.forms\.validation\.rules\./,
  /^core:components\.dateTime\.(dayParts|hoursNumbers)$/,
  /^leave\.requests:components\.form\.alert\.(allowPartialRequest|noteRequired)$/,
  /^processes:components\.testFormBox\.title\.(checklist|text)$/,
  /^profile:pages\.info\.goBackButtonTitleSingle$/,
  /^surveys:components\.fieldViewContent\.survey$/,
  /^tags:components\.tagsApplicationSelectField\.(evaluations|questions)$/,
  /^users:modals\.(active|dismiss)\.titleInvite$/,
];

test("every composed key has a text", { timeout: 120_000 }, () => {
  const composed = composedTexts(
    process.cwd(),
    Object.keys(sources).filter((file) => sources[file]!.includes("${")),
  );
  // Keeps only results that are complete keys, together with their file, so that a failure shows
  // where the key comes from.
  const keys = composed.flatMap(({ file, texts }) =>
    texts.filter((text) => /^[a-z][\w.-]*:[a-z][\w.-]*$/i.test(text)).map((key) => ({ file, key })),
  );
  expect(keys.length).toBeGreaterThan(1000);
  expect(keys.filter(({ key }) => !hasTexts(key) && !unusedKeys.some((pattern) => pattern.test(key)))).toEqual([]);
});

/** Returns the translation keys in a feature's descriptor, many of them built by the kit. */
function keysIn(value: unknown): string[] {
  // Strings that are not entirely of the form "namespace:path" are ignored.
  if (typeof value === "string") return /^[\w.-]+:[\w.-]+$/.test(value) ? [value] : [];
  // Skips React elements, which carry `$$typeof`. Conditions that yield `false` or `undefined` add
  // no keys, so callers can put `condition && texts` in a list. The value must not contain itself,
  // because the walk does not remember visited objects.
  return typeof value === "object" && value !== null && !("$$typeof" in value) ? Object.values(value).flatMap(keysIn) : [];
}

const permissionBlocks = features.flatMap(({ modules }) => modules?.roles?.permissions ?? []);

test("every feature has a single group of permissions", () => {
  const titles = permissionBlocks.map(({ title }) => title);
  // The set drops repeated titles, so a duplicate makes the lists differ.
  expect(titles).toEqual([...new Set(titles)]);
});

test("every key in the features' descriptors has a text", async () => {
  // Blocks without `load` give an empty list here, since `modules` below already contains their
  // keys.
  const lazyBlocks = await Promise.all(permissionBlocks.map((block) => ("load" in block ? block.load() : [])));
  const keys = keysIn([lazyBlocks, features.map(({ menu, modules }) => [menu, modules])]);
  expect(keys.length).toBeGreaterThan(100);
  expect(keys.filter((key) => !hasTexts(key))).toEqual([]);
});

const stores = import.meta.glob<Record<string, Section | string | object>>("/features/**/store.ts", { eager: true });
/**
 * Keeps the exports that are objects with a namespace. The export's name is kept as well, because
 * the sources are later searched for it.
 */
const sections = Object.values(stores)
  .flatMap((exports) => Object.entries(exports))
  .flatMap(([name, value]) => (typeof value === "object" && "namespace" in value ? [{ name, section: value as Section }] : []));
const pathsOf = (routes: RouteDescriptor[] = [], above = ""): string[] =>
  routes.flatMap(({ path, children }) => {
    // A route without a path adds no segment, but its children are still visited under the same
    // parent path.
    const ownPath = path ? `${above}/${path}` : above;
    return [ownPath, ...pathsOf(children, ownPath)];
  });
const paths = new Set(features.flatMap(({ routes }) => pathsOf(routes)));

test.each(sections)("the section of $name has its routes, and all texts that the kit needs", ({ name, section }) => {
  const { url, param, namespace, hasForm = true, hasPage = false, formLinksBackToPage } = section;
  const hasPath = (subpath: string) => paths.has(url + subpath);
  // With the URL "/loans" and the parameter "id", the page is "/loans/:id" or "/loans/:id/edit". A
  // form therefore implies a page, and a section with `hasForm: false` must not have "/loans/new".
  expect({ list: hasPath(""), page: [`/:${param}`, `/:${param}/edit`].some(hasPath), form: hasPath("/new") }).toEqual({
    list: true,
    page: hasPage || hasForm,
    form: hasForm,
  });

  // `add` is set apart because only sections with a form need it.
  const { add, ...list } = listTexts(section);
  const { backToPage: toPage, ...form } = formTexts(section);
  // Finds the code that creates pickers for this section. The word boundary keeps `loans` from
  // matching `loansArchive`.
  const pickers = findInSources(new RegExp(`sectionPickers\\((${name})\\b`, "g")).map(({ file }) => sources[file]!);
  // Files that name no field, and only pass the pickers on, may use all of them.
  const pickerFields = Object.entries(pickerTexts(`${namespace}:components`)).filter(([field]) =>
    pickers.some((code) => code.includes(field) || !code.includes("SelectField")),
  );
  const requiredKeys = [
    list,
    recordTexts(section),
    ["create", "update", "delete"].map((request) => messageTexts(namespace, request)),
    hasForm && [add, form],
    hasPage && formLinksBackToPage && toPage,
    orderTexts(section),
    pickerFields,
  ];
  expect(keysIn(requiredKeys).filter((key) => !hasTexts(key))).toEqual([]);
  // The URL "/loans" needs the exact key "pages.list.subheader.loans" in the drafts' texts.
  if (hasForm) expect(englishKeys.get("drafts")).toContain(`pages.list.subheader${section.url.replace("/", ".")}`);
});

test("columns, details on cards, pickers and messages have texts", () => {
  // Other objects have a `title: "…"` too, so titles count as columns only in files that match one
  // of these patterns.
  const filesWithColumns = new Set(findInSources(/(RecordColumn<|columns=\{\[)/g).map(({ file }) => file));
  // Functions that create shared columns, with the title of the column.
  const columnFunctions = { nameColumn: "name", respondentRows: "name", updatedColumn: "updated" };
  // The lookbehind skips the definitions of these functions. A call of `updatedColumn(` counts as
  // the column "updated" in the calling file.
  const createdColumns = Object.entries(columnFunctions).flatMap(([functionName, title]) =>
    findInSources(new RegExp(`(?<!const |function )\\b${functionName}(?:<\\w+>)?\\(`, "g")).map(({ file }) => ({ file, found: [title] })),
  );
  // Leaves out the files that define shared columns, because those titles are checked for each
  // calling file instead.
  const ownColumns = findInSources(/\{\s*title: "(\w+)"/g).filter(
    ({ file }) => filesWithColumns.has(file) && !/\/(usualColumns|respondentRows)\./.test(file),
  );
  const columns = [...ownColumns, ...createdColumns];
  /** Checks whether one of the feature's sections has the column. */
  function isNamed({ file, found: [title = ""] }: (typeof columns)[number]) {
    // "/features/loans/list.tsx" splits into "", "features", "loans" and "list.tsx", so index 2 is
    // the feature.
    const feature = file.split("/")[2]!;
    const ownNamespaces = sections.map(({ section }) => section.namespace).filter((namespace) => namespace.split(".")[0] === feature);
    // One match is enough, because the code does not tell which of the feature's sections a column
    // belongs to.
    return [feature, ...ownNamespaces].some((namespace) => hasTexts(columnTitle(namespace, title)));
  }
  // The pattern does not cross line breaks, so it finds details whose tag is written on one line.
  // The first word of each property serves as its column title.
  const details = findInSources(/<CardDetails of="([\w.]+)" details=\{\{(.*?)\}\}/g).flatMap(
    ({ found: [namespace = "", properties = ""] }) =>
      // Splits `name, date: formatDate(a, b)` at the first comma, which is outside parentheses.
      properties.split(/,(?![^(]*\))/).map((property) => columnTitle(namespace, /\w+/.exec(property)![0])),
  );
  const requiredKeys = [
    details,
    findInSources(/recordPickers\(\{\s*texts: "([\w.:]+)"/g).map(({ found: [prefix = ""] }) => pickerTexts(prefix)),
    findInSources(/use(?:RecordWorker|ResponseSnackbars)\("([\w.]+)"/g).flatMap(({ found: [namespace = ""] }) =>
      ["validation", "error"].map((name) => messageTexts(namespace, name).title),
    ),
  ];
  // These two checks make the test fail if the patterns above stop matching the way the code is
  // written.
  expect(columns.length).toBeGreaterThan(0);
  expect(details.length).toBeGreaterThan(0);
  expect(columns.filter((column) => !isNamed(column))).toEqual([]);
  expect(keysIn(requiredKeys).filter((key) => !hasTexts(key))).toEqual([]);
});
