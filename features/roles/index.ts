import { rolesPermissions } from "#common/permissions/roles.ts";
import { feature } from "#core/feature.ts";
import { loadNamedExport } from "#core/lazy.ts";
import { rolesRoutes } from "./routes.tsx";
import { roles } from "./store.ts";

const { ModuleRead: read, ModuleWrite: write } = rolesPermissions;

export default feature({
  key: "roles",
  texts: (language) => import(`./texts/${language}.ts`),
  stores: [roles],
  routes: rolesRoutes,
  menu: {
    registry: [
      {
        path: "/roles",
        title: "roles:navMenu.roles",
        ordering: 14,
        permissions: [read],
        create: "/roles/new",
        createPermissions: [write],
      },
    ],
  },
  workers: [{ id: "roles", worker: loadNamedExport(() => import("./useRolesWorker.ts"), "useRolesWorker"), permissions: [read] }],
  modules: {
    roles: {
      permissions: [
        {
          title: "roles:rolesBlock.title",
          list: [
            {
              type: "permissions",
              key: read,
              title: `roles:rolesBlock.primary.${read}`,
              description: `roles:rolesBlock.secondary.${read}`,
            },
            {
              type: "permissions",
              key: write,
              title: `roles:rolesBlock.primary.${write}`,
              description: `roles:rolesBlock.secondary.${write}`,
              dependencies: [read],
            },
          ],
        },
      ],
    },
  },
});
