import { feature } from "#core/feature.ts";
import { settingsRoutes } from "./routes.tsx";
import { settingsStore } from "./store.ts";
import { useSettingsWorker } from "./useSettingsWorker.ts";

export default feature({
  key: "settings",
  texts: (language) => import(`./texts/${language}.ts`),
  stores: [settingsStore],
  routes: settingsRoutes,
  workers: [{ id: "settings", worker: async () => useSettingsWorker, preload: true }],
});
