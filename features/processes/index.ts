import { feature } from "#core/feature.ts";
import { processesRoutes } from "./routes.tsx";

export default feature({
  key: "processes",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: processesRoutes,
});
