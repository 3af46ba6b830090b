import { feature } from "#core/feature.ts";
import { loadNamedExport } from "#core/lazy.ts";
import { ownerStore } from "./owner.ts";
import { usersRoutes } from "./routes.tsx";
import { users, usersByFilter } from "./store.ts";

export default feature({
  key: "users",
  texts: (language) => import(`./texts/${language}.ts`),
  stores: [users, usersByFilter, ownerStore],
  routes: usersRoutes,
  workers: [
    {
      id: "users",
      worker: loadNamedExport(() => import("./useUsersWorker.ts"), "useUsersWorker"),
      permissions: ["users.module.read"],
    },
  ],
});
