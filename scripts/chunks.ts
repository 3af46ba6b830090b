// Assignment of modules to chunks. Browsers load few files in parallel, and each has a cost. Modules that the same pages need
// are combined, and small chunks are merged if that saves more for some pages than it costs others.
import { deflateRawSync } from "node:zlib";
import type { Plugin, Rolldown } from "vite";
import { byBundler, createDependencyFinder, type InfoOf } from "./dependencies.ts";
import { files, findUnmatchedNames } from "./filePatterns.ts";
import { mergeChunks, type Chunk } from "./mergeChunks.ts";

/** Chunks that every page loads. */
const sharedChunks: [name: string, entryPattern: RegExp][] = [
  // Sends the first requests before the other scripts load.
  ["start", files("app/start")],
  // Libraries that rarely change, which the service worker precaches. Without `Trans`, which includes a parser and is rarely used.
  [
    "vendors",
    /node_modules\/(?!react-i18next\/dist\/es\/Trans)(react|react-dom|react-router|react-redux|redux|@reduxjs\/toolkit|immer|i18next|react-i18next|@emotion\/\w+|stylis|scheduler)\//,
  ],
  ["client", files("app/main", "app/workers/coreWorkers", "core/constants/options")],
];

/** Modules that load with the first staff page, and are available to all further ones. */
const framePattern = files(
  "MainLayout",
  "tray/tools",
  "tray/choiceTools",
  String.raw`(?!\w*External)\w+ToolItem`,
  "SectionRoot",
  "prepared",
  "useProfileWorker",
  "DraftCountDecorator",
);
/** Pages that are often opened by URL. Each pattern matches all entries that such a page loads. */
const frequentPages: [entryPattern: RegExp, weight: number][] = [
  [files("DashboardRoot", "DashboardPage", "preparePanels", String.raw`\w+Widget`, "LeaveTodayAbsent"), 250],
  [files("UsersListPage"), 40],
  [files("CandidatesListPage"), 40],
  [files("people", "UsersInfoPage", "attachments/index"), 20],
  [files("people", "CandidatesInfoPage", "CandidateProfile", "attachments/index"), 20],
  [files("people", "ProfileInfoPage"), 20],
  [files(String.raw`use\w+Worker`, "sectionWorker"), 3],
];
/** Pages of the menu, which are opened most. */
const listPages = files(
  String.raw`\w*List(Page)?`,
  "EventsCalendarPage",
  String.raw`Kanban\w+Page`,
  "MessagesPage",
  "KnowledgePage",
  "manager/pages",
);
/** Public pages, mostly read once and on a phone, with their tools. */
const publicPages = files("publicPages", "auth/pages");
const publicTools = files("choiceTools", "AuthRoot", "AuthConfigExternalToolItem");
/** Assumed numbers of visits, compared with those of `frequentPages`. */
const weights = { frame: 1000, publicPage: 90, listPage: 5, other: 1 };

/** Texts are not grouped with code, because only those of one language load. */
const texts = /\/(texts|menuTexts|words|locales)\//;
const languagePattern = /[tT]exts\/(en|uk|ru)\b/;
const textsOf = (...features: string[]) => features.map((feature) => String.raw`features/${feature}/texts/\w\w`);
/** Texts that are combined into one chunk per language. All others load with the first page of their section. */
const textChunks: [name: string, pattern: RegExp][] = [
  // Texts that every page needs.
  ["words", files(String.raw`core/texts/\w\w/index`, String.raw`app/layout/texts/\w\w`, String.raw`app/menuTexts/\w\w`)],
  // Small texts that are displayed together on people's pages.
  ["people", files(...textsOf("comments", "genders", "groups", "languages", "notifications", "skills", "tokens"))],
];

/** Importing this module would include all of MUI. */
const muiIndex = /@mui\/material\/index\.m?js$/;

/** Chunk names by module id. */
const chunkNames = new Map<string, string>();

/** Assigns modules to chunks by the pages that need them, before the bundler creates the chunks. */
export const groupByNeed: Plugin = {
  name: "group-by-need",
  apply: "build",
  buildEnd() {
    chunkNames.clear();
    const ids = [...this.getModuleIds()].toSorted();
    const importers = ids.filter((id) => muiIndex.test(id)).flatMap((id) => this.getModuleInfo(id)?.importers ?? []);
    if (importers.length) this.error(`Import each control from its own file, such as "@mui/material/Button": ${importers.join(", ")}`);
    // The gallery is built without the client and needs no separate chunks.
    if (!ids.some((id) => id.endsWith("/app/main.tsx"))) return;
    const unmatchedNames = findUnmatchedNames(ids);
    if (unmatchedNames.length)
      this.error(`No file matches ${unmatchedNames.join(", ")} in scripts/chunks.ts or scripts/plugins/fetchEarly.ts`);
    groupModules(ids, (id) => this.getModuleInfo(id));
  },
};

type DependenciesOf = ReturnType<typeof createDependencyFinder>;

function groupModules(ids: string[], infoOf: InfoOf) {
  const dependenciesOf = createDependencyFinder(infoOf);
  assignSharedChunks(ids, dependenciesOf);
  const rest = ids.filter((id) => !chunkNames.has(id) && !texts.test(id));
  const dynamicEntries = new Set(ids.flatMap((id) => infoOf(id)?.dynamicallyImportedIds ?? []));
  const entries = rest.filter((id) => dynamicEntries.has(id));
  const chunkOf = groupByVisits(rest, listVisits(entries, dependenciesOf));
  for (const [id, chunk] of chunkOf) {
    chunk.size += estimateSize(infoOf(id)?.code);
    for (const dependency of dependenciesOf(id, { includeReExports: true })) {
      const other = chunkOf.get(dependency);
      if (other && other !== chunk) chunk.dependencies.add(other);
    }
  }
  nameChunks(mergeChunks(new Set(chunkOf.values())), dynamicEntries);
}

/** Returns modules with all their dependencies that are not in a chunk yet. */
function collectModules(entries: string[], dependenciesOf: DependenciesOf) {
  const collected = new Set(entries);
  // Everything that an entry re-exports loads with it; of other modules, only the re-exports that are used.
  const next = entries.flatMap((id) => dependenciesOf(id, { includeReExports: true }));
  for (let id = next.pop(); id; id = next.pop()) {
    if (collected.has(id) || chunkNames.has(id)) continue;
    collected.add(id);
    next.push(...dependenciesOf(id));
  }
  return collected;
}

/** Assigns the chunks that every page loads, and the texts that load at once. */
function assignSharedChunks(ids: string[], dependenciesOf: DependenciesOf) {
  const assignChunk = (name: string, entries: string[]) =>
    collectModules(entries, dependenciesOf).forEach((id) => chunkNames.set(id, name));
  for (const [name, entryPattern] of sharedChunks)
    assignChunk(
      name,
      ids.filter((id) => entryPattern.test(id) && !chunkNames.has(id)),
    );
  const translations = ids.filter((id) => languagePattern.test(id));
  // Code that the texts of all languages import loads with the client.
  assignChunk(
    "client",
    translations.flatMap((id) => dependenciesOf(id, { includeReExports: true })).filter((id) => !languagePattern.test(id)),
  );
  for (const id of translations) {
    const [name] = textChunks.find(([, pattern]) => pattern.test(id)) ?? [];
    if (name) assignChunk(`${name}-${languagePattern.exec(id)![1]}`, [id]);
  }
}

/** Modules that load when a page is opened by URL. The weight is the assumed number of such visits. */
type Visit = { modules: Set<string>; weight: number; isFrame?: boolean; isPublic?: boolean };

function listVisits(entries: string[], dependenciesOf: DependenciesOf): Visit[] {
  const entriesLike = (pattern: RegExp) => entries.filter((id) => pattern.test(id));
  const patterns = [framePattern, publicPages, ...frequentPages.map(([entryPattern]) => entryPattern)];
  const otherEntries = entries.filter((id) => !patterns.some((pattern) => pattern.test(id)));
  return [
    { modules: collectModules(entriesLike(framePattern), dependenciesOf), weight: weights.frame, isFrame: true },
    ...entriesLike(publicPages).map((id) => ({
      modules: collectModules([id, ...entriesLike(publicTools)], dependenciesOf),
      weight: weights.publicPage,
      isPublic: true,
    })),
    ...frequentPages.map(([entryPattern, weight]) => ({ modules: collectModules(entriesLike(entryPattern), dependenciesOf), weight })),
    ...otherEntries.map((id) => ({
      modules: collectModules([id], dependenciesOf),
      weight: listPages.test(id) ? weights.listPage : weights.other,
    })),
  ];
}

/** Returns the chunk of each module. Modules that load in the same visits share a chunk. */
function groupByVisits(ids: string[], visits: Visit[]): Map<string, Chunk> {
  // A visit of weight 40 counts as 40 visits.
  const all = visits.flatMap((visit) => Array.from({ length: visit.weight }, () => visit));
  /** Returns one bit per visit. */
  const bitsOf = (includes: (visit: Visit) => boolean | undefined) => {
    const bits = new Uint32Array(Math.ceil(all.length / 32));
    for (const [index, visit] of all.entries()) if (includes(visit)) bits[index >> 5]! |= 1 << (index & 31);
    return bits;
  };
  const frame = visits.find(({ isFrame }) => isFrame)!;
  const byVisits = new Map<string, Chunk>();
  const byModule = new Map<string, Chunk>();
  for (const id of ids) {
    // All staff pages need the frame, but only its own visit loads it. Public pages have no frame.
    const isInFrame = frame.modules.has(id);
    const neededBy = bitsOf(({ modules, isPublic }) => modules.has(id) || (isInFrame && !isPublic));
    const loadedBy = bitsOf(({ modules, isFrame, isPublic }) => {
      const isLoadedWithFrame = isInFrame && !isFrame && !isPublic;
      return modules.has(id) && !isLoadedWithFrame;
    });
    // Modules that no visit loads are not part of the client.
    if (!loadedBy.some(Boolean)) continue;
    const key = loadedBy.join();
    const chunk = byVisits.get(key) ?? { ids: [], size: 0, neededBy, loadedBy, dependencies: new Set() };
    chunk.ids.push(id);
    byVisits.set(key, chunk);
    byModule.set(id, chunk);
  }
  return byModule;
}

/** Names each chunk after its main module, with a number if the name is taken. */
function nameChunks(merged: Set<Chunk>, dynamicEntries: Set<string>) {
  const names = new Set<string>();
  for (const { ids } of merged) {
    const main = ids.find((id) => dynamicEntries.has(id)) ?? ids[0]!;
    const base = /[\w-]+(?=\.\w+$)/.exec(main)?.[0] ?? "part";
    let name = base;
    for (let count = 2; names.has(name); count++) name = `${base}-${count}`;
    names.add(name);
    for (const id of ids) chunkNames.set(id, name);
  }
}

/** Estimates the compressed size in bytes. Minification, which follows later, saves about half. */
function estimateSize(code?: string | null) {
  const withoutComments = (code ?? "").replace(/\/\*[^]*?\*\/|\s+/g, " ");
  return deflateRawSync(withoutComments, { level: 1 }).length / 2;
}

export const chunks: Rolldown.CodeSplittingGroup[] = [
  // The loader of other chunks must be separate from them.
  { name: "fetch", test: byBundler, priority: 2 },
  { name: (id) => chunkNames.get(id) ?? null, debugName: "by need", priority: 1, includeDependenciesRecursively: false },
];
