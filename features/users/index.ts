import { feature } from "#core/feature.ts";
import { usersRoutes } from "./routes.tsx";

export default feature({
  key: "users",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: usersRoutes,
});
