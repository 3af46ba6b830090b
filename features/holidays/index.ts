import { feature } from "#core/feature.ts";
import { holidaysRoutes } from "./routes.tsx";

export default feature({
  key: "holidays",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: holidaysRoutes,
});
