import { feature } from "#core/feature.ts";
import { lazyNamed, loadNamedExport } from "#core/lazy.ts";
import { integrationsStore } from "./integrations.ts";
import { profileRoutes } from "./routes.tsx";
import { profileStore } from "./store.ts";
import { UserTimezone } from "./UserTimezone.ts";

export default feature({
  key: "profile",
  texts: (language) => import(`./texts/${language}.ts`),
  stores: [profileStore, integrationsStore],
  routes: profileRoutes,
  workers: [{ id: "profile", worker: loadNamedExport(() => import("./useProfileWorker.ts"), "useProfileWorker") }],
  layout: {
    tray: [{ component: lazyNamed(() => import("./ProfileToolItem.tsx"), "ProfileToolItem"), ordering: 90 }],
    root: [UserTimezone],
  },
});
