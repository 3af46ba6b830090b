/*
 * Declares the positions feature as one object: texts, store, routes, menu entry, worker and role
 * permissions. The store is imported at once, while the pages, the texts and the worker sit behind
 * `import()`. The same two permission names are used for the menu, the worker and the roles, so
 * the parts cannot drift apart.
 */
import { feature } from "#core/feature.ts";
import { lazyNamed, loadNamedExport } from "#core/lazy.ts";
import { dictionaryRoutes } from "#kit/section/dictionaryRoutes.tsx";
import { positions } from "./store.ts";

/**
 * A function, so the import starts only when it is called. Repeated calls get the same module.
 */
const pages = () => import("./pages.tsx");
const Root = lazyNamed(pages, "PositionsRouteRoot");
const List = lazyNamed(pages, "PositionsListPage");
const Create = lazyNamed(pages, "PositionsCreatePage");
const Edit = lazyNamed(pages, "PositionsEditPage");

/**
 * These names also serve as text paths: `read` turns the title key into
 * `positions:rolesBlock.primary.positions.module.read`, which follows the nesting in the texts.
 * Renaming a permission means moving its texts.
 */
const [read, write] = ["positions.module.read", "positions.module.write"];

export default feature({
  key: "positions",
  texts: (language) => import(`./texts/${language}.ts`),
  stores: [positions],
  routes: dictionaryRoutes("positions", { module: "hr", root: <Root />, list: <List />, create: <Create />, edit: <Edit /> }),
  menu: {
    registry: [
      {
        path: "/positions",
        title: "positions:navMenu.positions",
        ordering: 4,
        modules: ["hr"],
        permissions: [read],
        create: "/positions/new",
        createPermissions: [write],
      },
    ],
  },
  workers: [
    { id: "positions", worker: loadNamedExport(() => import("./usePositionsWorker.ts"), "usePositionsWorker"), permissions: [read] },
  ],
  modules: {
    roles: {
      permissions: [
        {
          title: "positions:rolesBlock.title",
          list: [
            {
              type: "permissions",
              key: read,
              title: `positions:rolesBlock.primary.${read}`,
              description: `positions:rolesBlock.secondary.${read}`,
            },
            {
              type: "permissions",
              key: write,
              title: `positions:rolesBlock.primary.${write}`,
              description: `positions:rolesBlock.secondary.${write}`,
              dependencies: [read],
            },
          ],
        },
      ],
    },
  },
});
