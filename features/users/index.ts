import { feature } from "#core/feature.ts";
import { usersRoutes } from "./routes.tsx";
import { users, usersByFilter } from "./store.ts";

export default feature({
  key: "users",
  texts: (language) => import(`./texts/${language}.ts`),
  stores: [users, usersByFilter],
  routes: usersRoutes,
});
