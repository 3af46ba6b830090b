import { feature } from "#core/feature.ts";
import { dashboardRoutes } from "./routes.tsx";

export default feature({
  key: "dashboard",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: dashboardRoutes,
});
