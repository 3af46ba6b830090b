import type { Plugin, Rolldown } from "vite";

/**
 * What every page needs and a new version of the client seldom changes: kept ahead by the offline worker.
 * Texts with elements in them are rare, and bring a parser along.
 */
const lasting =
  /node_modules\/(?!react-i18next\/dist\/es\/Trans)(react|react-dom|react-router|react-redux|redux|@reduxjs\/toolkit|immer|i18next|react-i18next|@emotion\/\w+|stylis|scheduler)\//;

/** Where the staff's code is first needed, in the order in which a page comes to need it. */
const places: [name: string, begins: RegExp][] = [
  ["frame", /[\\/]app[\\/]layout[\\/](MainLayout|tray[\\/]tools)\.tsx$|(?<!External)ToolItem\.tsx$|[\\/]useDrafts\.ts$/],
  ["workers", /[\\/]use\w+Worker\.tsx?$/],
  ["list-pages", /[\\/]kit[\\/](section[\\/](RecordListPage|SectionRoot|CardFacts|filterPanel)|dictionary[\\/]DictionaryListPage)\.tsx$/],
  // what opens at a press: fetched once the page stands
  ["menus", /[\\/](kit[\\/]menu[\\/](OpenMenu|ChoiceMenu)|tray[\\/](TrayTools|ToolChoices)|ProfilePopover)\.tsx$/],
  [
    "panels",
    /[\\/](features[\\/]dashboard[\\/](DashboardRoot|preparePanels|page[\\/]DashboardPage|widgets[\\/]WidgetContent)|ComingDaysWidget)\.tsx?$/,
  ],
  ["forms", /[\\/]kit[\\/](section[\\/]RecordFormPage|dictionary[\\/]DictionaryForm)\.tsx$/],
];
/** The pages that strangers read, feature by feature, and the tools in the corner of some. */
const forStrangers = /[\\/](?:features[\\/](\w+)[\\/](?:.+[\\/])?publicPages|layout[\\/](tray)[\\/]choiceTools)\.tsx?$/;
/** Little things in forms that stand on many other pages too, which should not fetch the forms for them. */
const little = /[\\/](headless-svg|useSlotProps|core[\\/]forms)[\\/]/;
/** Who imports it seems to need every control there is. */
const allControls = /@mui[\\/]material[\\/]index\.m?js$/;

const needs = new Map<string, Set<string>>();
/** How much code there is of each kind of need. */
const sizes = new Map<string, number>();
/** In letters as they are written; some 4 KB when it is sent. */
const worthAFile = 90_000;
/** The tools of the top bar have few words each, and all are there from the beginning. */
const toolTexts = /[\\/](?:app[\\/]layout|features[\\/](\w+))[\\/]texts[\\/](en|uk|ru)\.ts$/;
const toolItem = /[\\/]features[\\/](\w+)[\\/]\w+ToolItem\.tsx$/;
const withTools = new Set<string | undefined>([undefined]);

/** Finds out who needs which code, before it is put together. */
export const findNeeds: Plugin = {
  name: "find-needs",
  apply: "build",
  buildEnd() {
    const note = (id: string, by: string) => {
      const needed = needs.get(id) ?? new Set();
      if (needed.has(by) || lasting.test(id)) return;
      needs.set(id, needed.add(by));
      for (const imported of this.getModuleInfo(id)?.importedIds ?? []) note(imported, by);
    };
    needs.clear();
    sizes.clear();
    // the gallery shows all at once
    if (![...this.getModuleIds()].some((id) => id.endsWith("/app/main.tsx"))) return;
    for (const id of this.getModuleIds()) {
      const greedy = allControls.test(id) && this.getModuleInfo(id)?.importers;
      if (greedy) this.error(`Take each control from its own file, such as "@mui/material/Button": ${greedy.join(", ")}`);
      const by = forStrangers.exec(id)?.slice(1).find(Boolean) ?? places.find(([, begins]) => begins.test(id))?.[0];
      if (by) note(id, by);
      const feature = toolItem.exec(id)?.[1];
      if (feature) withTools.add(feature);
    }
    for (const id of needs.keys()) {
      const need = needOf(id);
      sizes.set(need, (sizes.get(need) ?? 0) + (this.getModuleInfo(id)?.code?.length ?? 0));
    }
  },
};

/** Which strangers need it, and the place where the staff first do. */
function readNeed(id: string) {
  const needed = needs.get(id)!;
  const strangers = [...needed].filter((name) => !places.some(([place]) => place === name)).toSorted();
  return { strangers, place: places.findIndex(([name]) => needed.has(name)) };
}
function needOf(id: string) {
  const { strangers, place } = readNeed(id);
  return ["public", ...strangers, place + 1].join("-");
}

/**
 * What strangers need stands apart from the rest, and what only those of some features need apart from that of others, unless
 * it is too little for a file of its own.
 */
function nameByNeed(id: string) {
  if (!needs.has(id)) return null;
  const { strangers, place } = readNeed(id);
  const need = needOf(id);
  if (strangers.length) {
    // many a page takes some line of the core, and would fetch all that strangers see for it
    if (place < 0) return /[\\/]core[\\/]/.test(id) ? "public-1" : need;
    return sizes.get(need)! > worthAFile ? need : `public-${place + 1}`;
  }
  const [name] = places[place]!;
  // panels share some lines with menus, but draw none
  if (name === "menus" && needs.get(id)!.has("panels")) return "controls";
  return name === "forms" && little.test(id) ? "list-pages" : name;
}

function nameOfTexts(id: string) {
  const [path, feature, language] = toolTexts.exec(id) ?? [];
  return path && withTools.has(feature) ? `tools-${language}` : null;
}

/** Code is put together by who needs it, since a browser fetches only a few files at once. */
export const chunks: Rolldown.CodeSplittingGroup[] = [
  // what fetches the others must not come with them
  { name: "fetch", test: "vite/preload-helper", priority: 9 },
  // the first script asks the service before the others have come
  { name: "start", test: /[\\/]app[\\/]start\.ts$/, priority: 8 },
  { name: "vendors", test: lasting, priority: 7 },
  { name: "client", test: /[\\/](app[\\/](main\.tsx|workers[\\/]coreWorkers\.ts)|core[\\/]constants[\\/]options\.ts)$/, priority: 6 },
  { name: nameOfTexts, debugName: "tools' texts", priority: 6 },
  { name: nameByNeed, debugName: "by need", priority: 5, includeDependenciesRecursively: false },
  {
    name: "charts",
    test: /[\\/](kit[\\/]charts[\\/](?!useSize)|d3-(array|color|format|interpolate|path|scale|shape|time)[\\/])/,
    priority: 4,
    includeDependenciesRecursively: false,
  },
  // icons of a few lines each, by the pages that show them together
  {
    name: "icons",
    test: /[\\/]headless-svg[\\/]/,
    priority: 3,
    minShareCount: 2,
    entriesAware: true,
    entriesAwareMergeThreshold: 12_000,
    includeDependenciesRecursively: false,
  },
];
