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
  // from the first moment, or the page would miss that somebody has changed the user's rights
  workers: [{ id: "profile", early: true, worker: loadNamedExport(() => import("./useProfileWorker.ts"), "useProfileWorker") }],
  layout: {
    tray: [{ component: lazyNamed(() => import("./ProfileToolItem.tsx"), "ProfileToolItem"), ordering: 90 }],
    root: [UserTimezone],
  },
});
