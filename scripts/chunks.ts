// Assignment of modules to chunks. Browsers load few files in parallel, and each has a cost. Modules that the same pages need
// are combined, and small chunks are merged if that saves more for some pages than it costs others.
import { deflateRawSync } from "node:zlib";
import type { Plugin, Rolldown } from "vite";
import { mergeChunks, type Chunk } from "./mergeChunks.ts";
import { byBundler, createDependencyFinder, type InfoOf } from "./dependencies.ts";

/** Chunks that every page loads. */
const sharedChunks: [name: string, entryPattern: RegExp][] = [
  // Sends the first requests before the other scripts load.
  ["start", /\/app\/start\.ts$/],
  // Libraries that rarely change, which the service worker precaches. Texts with nested elements are rare, and need
  // a parser.
  [
    "vendors",
    /node_modules\/(?!react-i18next\/dist\/es\/Trans)(react|react-dom|react-router|react-redux|redux|@reduxjs\/toolkit|immer|i18next|react-i18next|@emotion\/\w+|stylis|scheduler)\//,
  ],
  ["client", /\/(app\/(main\.tsx|workers\/coreWorkers\.ts)|core\/constants\/options\.ts)$/],
];

/** Modules that load with the first staff page, and are available to all further ones. */
const framePattern =
  /\/(MainLayout|tray\/(tools|choiceTools)|(?!\w*External)\w+ToolItem|SectionRoot|prepared|useProfileWorker|DraftCountDecorator)\.tsx?$/;
/** Pages that are often opened by URL, with everything that they load. */
const frequentPages: [entryPattern: RegExp, weight: number][] = [
  [/\/(DashboardRoot|DashboardPage|preparePanels|\w+Widget|LeaveTodayAbsent)\.tsx?$/, 250],
  [/\/UsersListPage\.tsx$/, 40],
  [/\/CandidatesListPage\.tsx$/, 40],
  [/\/(people|UsersInfoPage|attachments\/index)\.tsx?$/, 20],
  [/\/(people|Candidate(sInfoPage|Profile)|attachments\/index)\.tsx?$/, 20],
  [/\/(people|ProfileInfoPage)\.tsx$/, 20],
  [/\/(use\w+|section)Worker\.ts$/, 3],
];
/** Pages of the menu, which are opened most. */
const listPages = /\/(\w*List(Page)?|EventsCalendarPage|Kanban\w+Page|MessagesPage|KnowledgePage|manager\/pages)\.tsx?$/;
/** Public pages, mostly read once and on a phone, with their tools. */
const publicPages = /\/(publicPages|auth\/pages)\.tsx?$/;
const publicTools = /\/(choiceTools|AuthRoot|AuthConfigExternalToolItem)\.tsx$/;
const [frameWeight, publicWeight] = [1000, 90];

/** Texts load per language: shared ones at once, those of a section with its first page. */
const texts = /\/(texts|menuTexts|words|locales)\//;
const languagePattern = /[tT]exts\/(en|uk|ru)\b/;
/** Small texts that are displayed together on people's pages. */
const peopleTexts = /\/features\/(comments|genders|groups|languages|notifications|skills|tokens)\/texts\/\w\w\.ts$/;
const sharedTexts = /\/(core\/texts\/\w\w\/index|app\/(layout\/texts|menuTexts)\/\w\w)\.ts$/;

/** Importing this module would include all of MUI. */
const muiIndex = /@mui\/material\/index\.m?js$/;

/** Chunk names by module id. */
const chunkNames = new Map<string, string>();

/** Determines which pages need which modules, before chunks are created. */
export const groupByNeed: Plugin = {
  name: "group-by-need",
  apply: "build",
  buildEnd() {
    chunkNames.clear();
    const ids = [...this.getModuleIds()].toSorted();
    const importers = ids.filter((id) => muiIndex.test(id)).flatMap((id) => this.getModuleInfo(id)?.importers ?? []);
    if (importers.length) this.error(`Import each control from its own file, such as "@mui/material/Button": ${importers.join(", ")}`);
    // The gallery includes everything, so it does not count.
    if (ids.some((id) => id.endsWith("/app/main.tsx"))) groupModules(ids, (id) => this.getModuleInfo(id));
  },
};

export function groupModules(ids: string[], infoOf: InfoOf) {
  const dependenciesOf = createDependencyFinder(infoOf);
  /** Returns all dependencies of modules that are not in a chunk yet. */
  function collectModules(entries: string[]) {
    const collected = new Set(entries);
    const next = entries.flatMap((id) => dependenciesOf(id, true));
    for (let id = next.pop(); id; id = next.pop()) {
      if (collected.has(id) || chunkNames.has(id)) continue;
      collected.add(id);
      next.push(...dependenciesOf(id, false));
    }
    return collected;
  }
  const assignChunk = (name: string, entries: string[]) => collectModules(entries).forEach((id) => chunkNames.set(id, name));

  for (const [name, entryPattern] of sharedChunks)
    assignChunk(
      name,
      ids.filter((id) => entryPattern.test(id) && !chunkNames.has(id)),
    );
  const translations = ids.filter((id) => languagePattern.test(id));
  // Runtime code is independent of the language.
  assignChunk(
    "client",
    translations.flatMap((id) => dependenciesOf(id, true)).filter((id) => !languagePattern.test(id)),
  );
  for (const id of translations) {
    const name = sharedTexts.test(id) ? "words" : peopleTexts.test(id) ? "people" : undefined;
    if (name) assignChunk(`${name}-${languagePattern.exec(id)![1]}`, [id]);
  }

  const rest = ids.filter((id) => !chunkNames.has(id) && !texts.test(id));
  const dynamicEntries = new Set(ids.flatMap((id) => infoOf(id)?.dynamicallyImportedIds ?? []));
  const entries = rest.filter((id) => dynamicEntries.has(id));
  const entriesLike = (pattern: RegExp) => entries.filter((id) => pattern.test(id));
  const rare = entries.filter(
    (id) => ![framePattern, publicPages, ...frequentPages.map(([entryPattern]) => entryPattern)].some((pattern) => pattern.test(id)),
  );
  const chunkOf = groupByVisits(rest, [
    { modules: collectModules(entriesLike(framePattern)), weight: frameWeight, isFrame: true },
    ...entriesLike(publicPages).map((id) => ({
      modules: collectModules([id, ...entriesLike(publicTools)]),
      weight: publicWeight,
      isPublic: true,
    })),
    ...frequentPages.map(([entryPattern, weight]) => ({ modules: collectModules(entriesLike(entryPattern)), weight })),
    ...rare.map((id) => ({ modules: collectModules([id]), weight: listPages.test(id) ? 5 : 1 })),
  ]);
  for (const [id, chunk] of chunkOf) {
    chunk.size += sizeOf(infoOf(id)?.code);
    for (const dependency of dependenciesOf(id, true))
      if (chunkOf.has(dependency) && chunkOf.get(dependency) !== chunk) chunk.dependencies.add(chunkOf.get(dependency)!);
  }
  const names = new Set<string>();
  const merged = mergeChunks(new Set(chunkOf.values()));
  for (const { ids: moduleIds } of merged) {
    const main = moduleIds.find((id) => dynamicEntries.has(id)) ?? moduleIds[0]!;
    const base = /[\w-]+(?=\.\w+$)/.exec(main)?.[0] ?? "part";
    let name = base;
    for (let count = 2; names.has(name); count++) name = `${base}-${count}`;
    names.add(name);
    for (const id of moduleIds) chunkNames.set(id, name);
  }
  return merged;
}

type Visit = { modules: Set<string>; weight: number; isFrame?: boolean; isPublic?: boolean };

/** Groups modules that are needed by the same visits. */
function groupByVisits(ids: string[], visits: Visit[]): Map<string, Chunk> {
  // Repeats a visit by its weight.
  const all = visits.flatMap((visit) => Array.from({ length: visit.weight }, () => visit));
  const bitsOf = (includes: (visit: Visit) => boolean | undefined) => {
    const bits = new Uint32Array(Math.ceil(all.length / 32));
    for (const [index, visit] of all.entries()) if (includes(visit)) bits[index >> 5]! |= 1 << (index & 31);
    return bits;
  };
  const byVisits = new Map<string, Chunk>();
  const byModule = new Map<string, Chunk>();
  for (const id of ids) {
    const isInFrame = visits[0]!.modules.has(id);
    const neededBy = bitsOf(({ modules, isPublic }) => modules.has(id) || (isInFrame && !isPublic));
    const loadedBy = bitsOf(({ modules, isFrame, isPublic }) => modules.has(id) && (!isInFrame || isFrame || isPublic));
    const key = loadedBy.join();
    // Unused modules are not part of the client.
    if (!loadedBy.some(Boolean)) continue;
    const chunk = byVisits.get(key) ?? { ids: [], size: 0, neededBy, loadedBy, dependencies: new Set() };
    chunk.ids.push(id);
    byVisits.set(key, chunk);
    byModule.set(id, chunk);
  }
  return byModule;
}

/** Returns the approximate compressed size in bytes. */
const sizeOf = (code?: string | null) => deflateRawSync((code ?? "").replace(/\/\*[^]*?\*\/|\s+/g, " "), { level: 1 }).length / 2;

export const chunks: Rolldown.CodeSplittingGroup[] = [
  // The loader of other chunks must be separate from them.
  { name: "fetch", test: byBundler, priority: 2 },
  { name: (id) => chunkNames.get(id) ?? null, debugName: "by need", priority: 1, includeDependenciesRecursively: false },
];
