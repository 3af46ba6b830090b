import { feature } from "#core/feature.ts";
import { loadNamedExport } from "#core/lazy.ts";
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";
import { fields } from "./store.ts";

const groups = dictionaryFeature(fields, {
  texts: (language) => import(`./texts/${language}.ts`),
  pages: () => import("./pages.tsx"),
  ordering: 15,
});

export default feature({
  ...groups,
  workers: [
    ...(groups.workers ?? []),
    {
      id: "fields.item",
      worker: loadNamedExport(() => import("./useFieldWorker.ts"), "useFieldWorker"),
      permissions: [fields.rights.read],
    },
  ],
});
