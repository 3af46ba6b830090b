import { feature } from "#core/feature.ts";
import { eventsRoutes } from "./routes.tsx";

export default feature({
  key: "events",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: eventsRoutes,
});
