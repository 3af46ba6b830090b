import { feature } from "#core/feature.ts";
import { lazyNamed, loadNamedExport } from "#core/lazy.ts";
import { RequireModule } from "#core/session/gates.tsx";
import { LazyBoundary } from "#kit/feedback/LazyBoundary.tsx";
import { positions } from "./store.ts";

const pages = () => import("./pages.tsx");
const [Root, List, Edit] = [
  lazyNamed(pages, "PositionsRoot"),
  lazyNamed(pages, "PositionsListPage"),
  lazyNamed(pages, "PositionsEditPage"),
];

export default feature({
  key: "positions",
  texts: (language) => import(`./texts/${language}.ts`),
  stores: [positions],
  routes: [
    {
      path: "positions",
      permissions: ["positions.module.read"],
      element: (
        <RequireModule module="hr">
          <LazyBoundary>
            <Root />
          </LazyBoundary>
        </RequireModule>
      ),
      children: [
        { index: true, element: <List /> },
        { path: ":id/edit", element: <Edit />, permissions: ["positions.module.write"] },
      ],
    },
  ],
  workers: [
    {
      id: "positions",
      worker: loadNamedExport(() => import("./usePositionsWorker.ts"), "usePositionsWorker"),
      permissions: ["positions.module.read"],
    },
  ],
});
