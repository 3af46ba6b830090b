import { feature, type DashboardWidgetDescriptor } from "#core/feature.ts";
import { lazyNamed, loadNamedExport } from "#core/lazy.ts";
import { profileRoutes } from "./routes.tsx";
import { UserTimezone } from "./UserTimezone.ts";
// it listens to the replies of all others from the first one on
import "./store.ts";

type Widget = Extract<DashboardWidgetDescriptor, { component: unknown }>["component"];

export default feature({
  key: "profile",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: profileRoutes,
  // from the first moment, or the page would miss that somebody has changed the user's rights
  workers: [{ id: "profile", early: true, worker: loadNamedExport(() => import("./useProfileWorker.ts"), "useProfileWorker") }],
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
          component: lazyNamed(() => import("./widgets/AvailableDaysWidget.tsx"), "AvailableDaysWidget") as Widget,
        },
      },
    },
  },
  layout: {
    tray: [{ component: lazyNamed(() => import("./ProfileToolItem.tsx"), "ProfileToolItem"), ordering: 90 }],
    root: [UserTimezone],
  },
});
