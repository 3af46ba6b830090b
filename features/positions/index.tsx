import { feature } from "#core/feature.ts";
import { lazyNamed, loadNamedExport } from "#core/lazy.ts";
import { Section } from "#kit/section/Section.tsx";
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
        <Section module="hr">
          <Root />
        </Section>
      ),
      children: [
        { index: true, element: <List /> },
        { path: ":id/edit", element: <Edit />, permissions: ["positions.module.write"] },
      ],
    },
  ],
  menu: {
    registry: [
      {
        path: "/positions",
        title: "positions:navMenu.positions",
        ordering: 4,
        modules: ["hr"],
        permissions: ["positions.module.read"],
        create: "/positions/new",
        createPermissions: ["positions.module.write"],
      },
    ],
  },
  workers: [
    {
      id: "positions",
      worker: loadNamedExport(() => import("./usePositionsWorker.ts"), "usePositionsWorker"),
      permissions: ["positions.module.read"],
    },
  ],
});
