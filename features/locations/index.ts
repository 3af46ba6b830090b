import { feature } from "#core/feature.ts";
import { locationsRoutes } from "./routes.tsx";

export default feature({
  key: "locations",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: locationsRoutes,
});
