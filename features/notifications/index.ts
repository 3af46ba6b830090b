import { feature } from "#core/feature.ts";
import { lazyNamed, loadNamedExport } from "#core/lazy.ts";

export default feature({
  key: "notifications",
  texts: (language) => import(`./texts/${language}.ts`),
  layout: {
    tray: [
      {
        component: lazyNamed(() => import("./NotificationsToolItem.tsx"), "NotificationsToolItem"),
        ordering: 90,
        separate: "md",
        hiddenAfterClick: true,
      },
    ],
  },
  workers: [{ id: "notifications", worker: loadNamedExport(() => import("./useNotificationsWorker.ts"), "useNotificationsWorker") }],
  // what a notification tells of may be gone by now, which is no reason to take the page away
  errors: { 404: { skip: ["/notifications", "/assistant"] } },
});
