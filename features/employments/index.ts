import { feature } from "#core/feature.ts";
import { employmentsRoutes } from "./routes.tsx";

export default feature({
  key: "employments",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: employmentsRoutes,
});
