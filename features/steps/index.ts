import { feature } from "#core/feature.ts";
import { stepsRoutes } from "./routes.tsx";

export default feature({
  key: "steps",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: stepsRoutes,
});
