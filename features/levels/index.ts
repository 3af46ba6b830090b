import { feature } from "#core/feature.ts";
import { levelsRoutes } from "./routes.tsx";

export default feature({
  key: "levels",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: levelsRoutes,
});
