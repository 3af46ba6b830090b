import { feature } from "#core/feature.ts";
import { inventoryRoutes } from "./routes.tsx";

export default feature({
  key: "inventory",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: inventoryRoutes,
});
