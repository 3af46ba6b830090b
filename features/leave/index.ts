import { feature } from "#core/feature.ts";
import { leaveRoutes } from "./routes.tsx";

export default feature({
  key: "leave",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: leaveRoutes,
});
