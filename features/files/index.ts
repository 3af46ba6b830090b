import { feature } from "#core/feature.ts";
import { loadNamedExport } from "#core/lazy.ts";
import { DocumentFiles } from "./DocumentFiles.tsx";
import { filesRoutes } from "./routes.tsx";
import { files } from "./store.ts";

export default feature({
  key: "files",
  texts: (language) => import(`./texts/${language}.ts`),
  stores: [files],
  routes: filesRoutes,
  workers: [{ id: "files", worker: loadNamedExport(() => import("./useFilesWorker.ts"), "useFilesWorker") }],
  layout: { providers: [DocumentFiles] },
});
