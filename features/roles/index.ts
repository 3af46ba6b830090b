import { feature } from "#core/feature.ts";
import { loadNamedExport, waitUntilReady } from "#core/lazy.ts";
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";

export default feature({
  ...dictionaryFeature({
    key: "roles",
    ordering: 14,
    texts: (language) => import(`./texts/${language}.ts`),
    section: async () => (await import("./store.ts")).roles,
    // also loads the permissions that the form lists
    form: async () => (await import("./RolesForm.tsx").then(waitUntilReady)).RolesForm,
  }),
  workers: [
    {
      // updates the user's permissions when their role changes, and shows messages about changes to roles
      id: "roles",
      worker: loadNamedExport(() => import("./useRolesWorker.ts"), "useRolesWorker"),
    },
  ],
});
