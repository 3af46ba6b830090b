import { feature } from "#core/feature.ts";
import { analyticsRoutes } from "./routes.tsx";

export default feature({
  key: "analytics",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: analyticsRoutes,
});
