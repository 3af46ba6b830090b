import { feature } from "#core/feature.ts";
import { lazyNamed, loadNamedExport } from "#core/lazy.ts";
import { profileRoutes } from "./routes.tsx";
import { UserTimezone } from "./UserTimezone.ts";
// registers the store at the start, since it reads the responses of all requests
import "./store.ts";

export default feature({
  key: "profile",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: profileRoutes,
  // starts early so that no change of the user's permissions is missed
  workers: [{ id: "profile", startsWithSession: true, worker: loadNamedExport(() => import("./useProfileWorker.ts"), "useProfileWorker") }],
  modules: {
    roles: {
      permissions: [{ title: "profile:rolesBlock.title", load: async () => (await import("./permissions.ts")).profilePermissions }],
    },
    dashboard: {
      widgets: {
        availableDays: {
          name: "profile:widgets.availableDays.name",
          type: "base",
          uniq: true,
          component: lazyNamed(() => import("./widgets/AvailableDaysWidget.tsx"), "AvailableDaysWidget"),
        },
      },
    },
  },
  layout: {
    tray: [{ component: lazyNamed(() => import("./ProfileToolItem.tsx"), "ProfileToolItem"), ordering: 90 }],
    root: [UserTimezone],
  },
});
