import { feature } from "#core/feature.ts";
import { isIosDevice } from "#core/device/device.ts";
import { lazyNamed, loadNamedExport } from "#core/lazy.ts";
import "./layout/installOffer.ts"; // listens from the start, because the browser offers the installation only once
import { TemporaryPasswordProvider } from "./password/TemporaryPasswordProvider.tsx";

const workers = () => import("./workers/coreWorkers.ts");
const errorPages = () => import("./pages/errorPages.tsx");
const tools = () => import("./layout/tray/tools.tsx");
const choiceTools = () => import("./layout/tray/choiceTools.tsx");

/** Descriptor of the core, to which those of the features are added. */
export const baseDescriptor = feature({
  key: "core",
  socket: { autoConnect: false, transports: ["polling"], path: "/socket", extraHeaders: {} },
  workers: [
    // adds common headers to requests, and shows the error pages below
    { id: "core", worker: loadNamedExport(workers, "useCoreWorker"), preload: true },
    // does nothing, because live updates use the event stream ("sse")
    { id: "socket", worker: loadNamedExport(workers, "useSocketWorker"), startsWithSession: true, ordering: 99 },
    { id: "deletions", worker: loadNamedExport(workers, "useDeletionsWorker"), startsWithSession: true },
    { id: "sse", worker: loadNamedExport(workers, "useSseWorker"), startsWithSession: true, ordering: 98 },
  ],
  sw: { register: true, message: [] },
  errors: {
    404: { skip: [], methods: ["GET"], component: lazyNamed(errorPages, "Error404Page") },
    503: { skip: [], methods: ["GET"], component: lazyNamed(errorPages, "Error503Page") },
    // `skip` contains regular expressions for request URLs: a forbidden widget does not replace the page
    403: { skip: ["/widgets?/"], methods: ["GET"], component: lazyNamed(errorPages, "Error403Page") },
  },
  theme: [
    { label: "core:theme.label.dark", value: "dark" },
    { label: "core:theme.label.light", value: "light" },
    { label: "core:theme.label.auto", value: "auto" },
  ],
  menu: {},
  layout: {
    // In windows below the width `separate`, a tool moves into a menu.
    tray: [
      ...(isIosDevice() ? [] : [{ component: lazyNamed(tools, "FullScreenToolItem"), separate: "md" as const }]),
      { component: lazyNamed(choiceTools, "LanguagesToolItem"), separate: "md" },
      { component: lazyNamed(choiceTools, "ThemeToolItem"), separate: "md" },
    ],
    root: [],
    providers: [TemporaryPasswordProvider],
    externalTray: [lazyNamed(choiceTools, "LanguageExternalToolItem"), lazyNamed(choiceTools, "ThemeExternalToolItem")],
  },
  modules: {},
});
