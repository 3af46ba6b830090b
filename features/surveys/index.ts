import { feature } from "#core/feature.ts";
import { surveysPublicRoutes, surveysRoutes } from "./routes.tsx";

export default feature({
  key: "surveys",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: surveysRoutes,
  publicRoutes: surveysPublicRoutes,
});
