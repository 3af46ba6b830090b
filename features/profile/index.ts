import { feature } from "#core/feature.ts";
import { lazyNamed, loadNamedExport } from "#core/lazy.ts";
import { profileRoutes } from "./routes.tsx";
import { UserTimezone } from "./UserTimezone.ts";
// it listens to the replies of all others from the first one on
import "./store.ts";

export default feature({
  key: "profile",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: profileRoutes,
  workers: [{ id: "profile", worker: loadNamedExport(() => import("./useProfileWorker.ts"), "useProfileWorker") }],
  layout: {
    tray: [{ component: lazyNamed(() => import("./ProfileToolItem.tsx"), "ProfileToolItem"), ordering: 90 }],
    root: [UserTimezone],
  },
});
