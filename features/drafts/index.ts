/*
 * Registers the drafts feature: its routes, a menu entry with a count badge, and a worker hook.
 * The badge and the worker are imported dynamically.
 */
import { DraftsFilled, DraftsRegular } from "@fluentui/react-icons";
import { feature } from "#core/feature.ts";
import { lazyNamed, loadNamedExport } from "#core/lazy.ts";
import { draftsRoutes } from "./routes.tsx";

const badge = lazyNamed(() => import("#kit/drafts/DraftCountDecorator.tsx"), "DraftCountDecorator");

export default feature({
  key: "drafts",
  // Each supported language needs a file of that name in texts.
  texts: (language) => import(`./texts/${language}.ts`),
  routes: draftsRoutes,
  workers: [{ id: "drafts", worker: loadNamedExport(() => import("./useDraftsWorker.ts"), "useDraftsWorker") }],
  menu: {
    addition: [{ path: "/drafts", title: "drafts:navMenu.drafts", icon: DraftsRegular, activeIcon: DraftsFilled, ordering: 10, badge }],
  },
});
