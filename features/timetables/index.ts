import { feature } from "#core/feature.ts";
import { timetablesRoutes } from "./routes.tsx";

export default feature({
  key: "timetables",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: timetablesRoutes,
});
