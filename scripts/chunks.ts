// Which code comes in which file. A browser fetches only a few files at once and pays for each, so what the same pages need comes
// together, and small pieces join others wherever the pages that could do without them lose less than the rest wins.
import { deflateRawSync } from "node:zlib";
import type { Plugin, Rolldown } from "vite";
import { mergeChunks, type Chunk } from "./joinPieces.ts";
import { byBundler, readNeeds, type InfoOf } from "./needs.ts";

/** What is there before any page. */
const always: [name: string, begins: RegExp][] = [
  // the first script asks the service before the others have come
  ["start", /\/app\/start\.ts$/],
  // What a new version of the client seldom changes: kept ahead by the offline worker. Texts with elements in them are rare, and bring
  // a parser along.
  [
    "vendors",
    /node_modules\/(?!react-i18next\/dist\/es\/Trans)(react|react-dom|react-router|react-redux|redux|@reduxjs\/toolkit|immer|i18next|react-i18next|@emotion\/\w+|stylis|scheduler)\//,
  ],
  ["client", /\/(app\/(main\.tsx|workers\/coreWorkers\.ts)|core\/constants\/options\.ts)$/],
];

/** What comes with the first page of whoever has signed in, so that the pages after it have it already. */
const frame =
  /\/(MainLayout|tray\/(tools|choiceTools)|(?!\w*External)\w+ToolItem|SectionRoot|prepared|useProfileWorker|DraftCountDecorator)\.tsx?$/;
/** Pages that are opened by their addresses more often than others, with all that they load by themselves. */
const often: [begins: RegExp, times: number][] = [
  [/\/(DashboardRoot|DashboardPage|preparePanels|\w+Widget|LeaveTodayAbsent)\.tsx?$/, 250],
  [/\/UsersListPage\.tsx$/, 40],
  [/\/CandidatesListPage\.tsx$/, 40],
  [/\/(people|UsersInfoPage|attachments\/index)\.tsx?$/, 20],
  [/\/(people|Candidate(sInfoPage|Profile)|attachments\/index)\.tsx?$/, 20],
  [/\/(people|ProfileInfoPage)\.tsx$/, 20],
  [/\/(use\w+|section)Worker\.ts$/, 3],
];
/** Where the menu leads, which is where most go first. */
const listed = /\/(\w*List(Page)?|EventsCalendarPage|Kanban\w+Page|MessagesPage|KnowledgePage|manager\/pages)\.tsx?$/;
/** Pages that people read without having signed in, mostly once and on a phone, and what stands in the corner of each. */
const forStrangers = /\/(publicPages|auth\/pages)\.tsx?$/;
const corner = /\/(choiceTools|AuthRoot|AuthConfigExternalToolItem)\.tsx$/;
const [framed, strange] = [1000, 90];

/** Texts load by language: those that every page says at once, those of a section with the first page that says them. */
const texts = /\/(texts|menuTexts|words|locales)\//;
const inLanguage = /[tT]exts\/(en|uk|ru)\b/;
/** A few words each, which stand together on the page of somebody. */
const ofPeople = /\/features\/(comments|genders|groups|languages|notifications|skills|tokens)\/texts\/\w\w\.ts$/;
const onEveryPage = /\/(core\/texts\/\w\w\/index|app\/(layout\/texts|menuTexts)\/\w\w)\.ts$/;

/** Who imports it seems to need every control there is. */
const allControls = /@mui\/material\/index\.m?js$/;

/** By the module's address, the name of the file in which it comes. */
const files = new Map<string, string>();

/** Finds out who needs which code, before it is put together. */
export const findNeeds: Plugin = {
  name: "find-needs",
  apply: "build",
  buildEnd() {
    files.clear();
    const ids = [...this.getModuleIds()].toSorted();
    const greedy = ids.filter((id) => allControls.test(id)).flatMap((id) => this.getModuleInfo(id)?.importers ?? []);
    if (greedy.length) this.error(`Take each control from its own file, such as "@mui/material/Button": ${greedy.join(", ")}`);
    // the gallery shows all at once
    if (ids.some((id) => id.endsWith("/app/main.tsx"))) groupModules(ids, (id) => this.getModuleInfo(id));
  },
};

export function groupModules(ids: string[], infoOf: InfoOf) {
  const needsOf = readNeeds(infoOf);
  /** All that some modules need, beyond what has its file already. */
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
  // what they are made with belongs to no language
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

/** Modules that the same visits need belong together in any case. */
function piecesOf(ids: string[], visits: Visit[]): Map<string, Chunk> {
  // a visit that counts twenty times is there twenty times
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
    // what nothing needs is not in the client
    if (!paying.some(Boolean)) continue;
    const piece = pieces.get(key) ?? { ids: [], size: 0, there, paying, needs: new Set() };
    piece.ids.push(id);
    pieces.set(key, piece);
    found.set(id, piece);
  }
  return found;
}

/** About what is sent, in bytes. */
const sizeOf = (code?: string | null) => deflateRawSync((code ?? "").replace(/\/\*[^]*?\*\/|\s+/g, " "), { level: 1 }).length / 2;

export const chunks: Rolldown.CodeSplittingGroup[] = [
  // what fetches the others must not come with them
  { name: "fetch", test: byBundler, priority: 2 },
  { name: (id) => files.get(id) ?? null, debugName: "by need", priority: 1, includeDependenciesRecursively: false },
];
