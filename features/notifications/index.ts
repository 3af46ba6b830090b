import { feature } from "#core/feature.ts";
import { lazyNamed, loadNamedExport } from "#core/lazy.ts";
import { peoplesPages } from "./pages.tsx";

export default feature({
  key: "notifications",
  texts: (language) => import(`./texts/${language}.ts`),
  people: { pages: peoplesPages, extensions: [() => import("./people.tsx")] },
  layout: {
    tray: [
      {
        component: lazyNamed(() => import("./NotificationsToolItem.tsx"), "NotificationsToolItem"),
        ordering: 90,
        // on narrow screens, the item moves into the tray's menu, which a click on it closes
        separate: "md",
        hiddenAfterClick: true,
        badge: lazyNamed(() => import("./UnreadBadge.tsx"), "UnreadBadge"),
      },
    ],
  },
  workers: [{ id: "notifications", worker: loadNamedExport(() => import("./useNotificationsWorker.ts"), "useNotificationsWorker") }],
  // a missing notification, or an unavailable assistant, must not replace the page with an error
  errors: { 404: { skip: ["/notifications", "/assistant"] } },
});
