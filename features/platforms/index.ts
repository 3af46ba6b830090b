import { feature } from "#core/feature.ts";
import { platformsRoutes } from "./routes.tsx";

export default feature({
  key: "platforms",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: platformsRoutes,
});
