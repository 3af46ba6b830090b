// Assignment of modules to chunks. Browsers load few files in parallel, and each has a cost. Modules that the same pages need
// are combined, and small chunks are merged if that saves more for some pages than it costs others.
import { deflateRawSync } from "node:zlib";
import type { Plugin, Rolldown } from "vite";
import { mergeChunks, type Chunk } from "./joinPieces.ts";
import { byBundler, readNeeds, type InfoOf } from "./needs.ts";

/** Chunks that every page loads. */
const always: [name: string, begins: RegExp][] = [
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
const frame =
  /\/(MainLayout|tray\/(tools|choiceTools)|(?!\w*External)\w+ToolItem|SectionRoot|prepared|useProfileWorker|DraftCountDecorator)\.tsx?$/;
/** Pages that are often opened by URL, with everything that they load. */
const often: [begins: RegExp, times: number][] = [
  [/\/(DashboardRoot|DashboardPage|preparePanels|\w+Widget|LeaveTodayAbsent)\.tsx?$/, 250],
  [/\/UsersListPage\.tsx$/, 40],
  [/\/CandidatesListPage\.tsx$/, 40],
  [/\/(people|UsersInfoPage|attachments\/index)\.tsx?$/, 20],
  [/\/(people|Candidate(sInfoPage|Profile)|attachments\/index)\.tsx?$/, 20],
  [/\/(people|ProfileInfoPage)\.tsx$/, 20],
  [/\/(use\w+|section)Worker\.ts$/, 3],
];
/** Pages of the menu, which are opened most. */
const listed = /\/(\w*List(Page)?|EventsCalendarPage|Kanban\w+Page|MessagesPage|KnowledgePage|manager\/pages)\.tsx?$/;
/** Public pages, mostly read once and on a phone, with their tools. */
const forStrangers = /\/(publicPages|auth\/pages)\.tsx?$/;
const corner = /\/(choiceTools|AuthRoot|AuthConfigExternalToolItem)\.tsx$/;
const [framed, strange] = [1000, 90];

/** Texts load per language: shared ones at once, those of a section with its first page. */
const texts = /\/(texts|menuTexts|words|locales)\//;
const inLanguage = /[tT]exts\/(en|uk|ru)\b/;
/** Small texts that are displayed together on people's pages. */
const ofPeople = /\/features\/(comments|genders|groups|languages|notifications|skills|tokens)\/texts\/\w\w\.ts$/;
const onEveryPage = /\/(core\/texts\/\w\w\/index|app\/(layout\/texts|menuTexts)\/\w\w)\.ts$/;

/** Importing this module would include all of MUI. */
const allControls = /@mui\/material\/index\.m?js$/;

/** Chunk names by module id. */
const files = new Map<string, string>();

/** Determines which pages need which modules, before chunks are created. */
export const findNeeds: Plugin = {
  name: "find-needs",
  apply: "build",
  buildEnd() {
    files.clear();
    const ids = [...this.getModuleIds()].toSorted();
    const greedy = ids.filter((id) => allControls.test(id)).flatMap((id) => this.getModuleInfo(id)?.importers ?? []);
    if (greedy.length) this.error(`Take each control from its own file, such as "@mui/material/Button": ${greedy.join(", ")}`);
    // The gallery includes everything, so it does not count.
    if (ids.some((id) => id.endsWith("/app/main.tsx"))) groupModules(ids, (id) => this.getModuleInfo(id));
  },
};

export function groupModules(ids: string[], infoOf: InfoOf) {
  const needsOf = readNeeds(infoOf);
  /** Returns all dependencies of modules that are not in a chunk yet. */
  function reach(entries: string[]) {
    const reached = new Set(entries);
    const next = entries.flatMap((id) => needsOf(id, true));
    for (let id = next.pop(); id; id = next.pop()) {
      if (reached.has(id) || files.has(id)) continue;
      reached.add(id);
      next.push(...needsOf(id, false));
    }
    return reached;
  }
  const put = (name: string, entries: string[]) => reach(entries).forEach((id) => files.set(id, name));

  for (const [name, begins] of always)
    put(
      name,
      ids.filter((id) => begins.test(id) && !files.has(id)),
    );
  const spoken = ids.filter((id) => inLanguage.test(id));
  // Runtime code is independent of the language.
  put(
    "client",
    spoken.flatMap((id) => needsOf(id, true)).filter((id) => !inLanguage.test(id)),
  );
  for (const id of spoken) {
    const name = onEveryPage.test(id) ? "words" : ofPeople.test(id) ? "people" : undefined;
    if (name) put(`${name}-${inLanguage.exec(id)![1]}`, [id]);
  }

  const rest = ids.filter((id) => !files.has(id) && !texts.test(id));
  const loaded = new Set(ids.flatMap((id) => infoOf(id)?.dynamicallyImportedIds ?? []));
  const entries = rest.filter((id) => loaded.has(id));
  const like = (pattern: RegExp) => entries.filter((id) => pattern.test(id));
  const rare = entries.filter((id) => ![frame, forStrangers, ...often.map(([begins]) => begins)].some((pattern) => pattern.test(id)));
  const pieces = piecesOf(rest, [
    { reached: reach(like(frame)), times: framed, isFrame: true },
    ...like(forStrangers).map((id) => ({ reached: reach([id, ...like(corner)]), times: strange, isStrange: true })),
    ...often.map(([begins, times]) => ({ reached: reach(like(begins)), times })),
    ...rare.map((id) => ({ reached: reach([id]), times: listed.test(id) ? 5 : 1 })),
  ]);
  for (const [id, piece] of pieces) {
    piece.size += sizeOf(infoOf(id)?.code);
    for (const needed of needsOf(id, true)) if (pieces.has(needed) && pieces.get(needed) !== piece) piece.needs.add(pieces.get(needed)!);
  }
  const names = new Set<string>();
  const joined = mergeChunks(new Set(pieces.values()));
  for (const { ids: together } of joined) {
    const main = together.find((id) => loaded.has(id)) ?? together[0]!;
    const base = /[\w-]+(?=\.\w+$)/.exec(main)?.[0] ?? "part";
    let name = base;
    for (let count = 2; names.has(name); count++) name = `${base}-${count}`;
    names.add(name);
    for (const id of together) files.set(id, name);
  }
  return joined;
}

type Visit = { reached: Set<string>; times: number; isFrame?: boolean; isStrange?: boolean };

/** Groups modules that are needed by the same visits. */
function piecesOf(ids: string[], visits: Visit[]): Map<string, Chunk> {
  // Repeats a visit by its weight.
  const all = visits.flatMap((visit) => Array.from({ length: visit.times }, () => visit));
  const bitsOf = (isIn: (visit: Visit) => boolean | undefined) => {
    const bits = new Uint32Array(Math.ceil(all.length / 32));
    for (const [place, visit] of all.entries()) if (isIn(visit)) bits[place >> 5]! |= 1 << (place & 31);
    return bits;
  };
  const pieces = new Map<string, Chunk>();
  const found = new Map<string, Chunk>();
  for (const id of ids) {
    const isFramed = visits[0]!.reached.has(id);
    const there = bitsOf(({ reached, isStrange }) => reached.has(id) || (isFramed && !isStrange));
    const paying = bitsOf(({ reached, isFrame, isStrange }) => reached.has(id) && (!isFramed || isFrame || isStrange));
    const key = paying.join();
    // Unused modules are not part of the client.
    if (!paying.some(Boolean)) continue;
    const piece = pieces.get(key) ?? { ids: [], size: 0, there, paying, needs: new Set() };
    piece.ids.push(id);
    pieces.set(key, piece);
    found.set(id, piece);
  }
  return found;
}

/** Returns the approximate compressed size in bytes. */
const sizeOf = (code?: string | null) => deflateRawSync((code ?? "").replace(/\/\*[^]*?\*\/|\s+/g, " "), { level: 1 }).length / 2;

export const chunks: Rolldown.CodeSplittingGroup[] = [
  // The loader of other chunks must be separate from them.
  { name: "fetch", test: byBundler, priority: 2 },
  { name: (id) => files.get(id) ?? null, debugName: "by need", priority: 1, includeDependenciesRecursively: false },
];
