import { feature } from "#core/feature.ts";
import { rolesRoutes } from "./routes.tsx";

export default feature({
  key: "roles",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: rolesRoutes,
});
