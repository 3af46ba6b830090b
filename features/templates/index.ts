import { feature } from "#core/feature.ts";
import { templatesRoutes } from "./routes.tsx";

export default feature({
  key: "templates",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: templatesRoutes,
});
