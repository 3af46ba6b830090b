import { fileInventories, userInventories } from "#common/records/added/inventory.ts";
import { feature } from "#core/feature.ts";
import { inventoryRoutes } from "./routes.tsx";

export default feature({
  key: "inventory",
  texts: (language) => import(`./texts/${language}.ts`),
  adds: [userInventories, fileInventories],
  routes: inventoryRoutes,
});
