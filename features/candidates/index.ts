import { feature } from "#core/feature.ts";
import { candidatesRoutes } from "./routes.tsx";

export default feature({
  key: "candidates",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: candidatesRoutes,
});
