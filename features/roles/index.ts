import { feature } from "#core/feature.ts";
import { loadNamedExport } from "#core/lazy.ts";
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";
import { roles } from "./store.ts";

export default feature({
  ...dictionaryFeature(roles, {
    texts: (language) => import(`./texts/${language}.ts`),
    pages: () => import("./pages.tsx"),
    ordering: 14,
  }),
  workers: [
    {
      id: "roles",
      worker: loadNamedExport(() => import("./useRolesWorker.ts"), "useRolesWorker"),
      permissions: ["roles.module.read"],
    },
  ],
});
