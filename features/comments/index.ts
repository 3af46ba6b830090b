/*
 * Declares the comments feature, with texts imported by language and a worker hook behind a
 * deferred import.
 */
import { feature } from "#core/feature.ts";
import { loadNamedExport } from "#core/lazy.ts";

export default feature({
  key: "comments",
  texts: (language) => import(`./texts/${language}.ts`),
  people: { texts: ["comments"] },
  workers: [{ id: "comments", worker: loadNamedExport(() => import("./useCommentsWorker.ts"), "useCommentsWorker") }],
});
