import { feature } from "#core/feature.ts";
import { kanbanRoutes } from "./routes.tsx";

export default feature({
  key: "kanban",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: kanbanRoutes,
});
