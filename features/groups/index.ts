import { feature } from "#core/feature.ts";
import { groupsRoutes } from "./routes.tsx";

export default feature({
  key: "groups",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: groupsRoutes,
});
