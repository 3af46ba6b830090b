import { feature } from "#core/feature.ts";
import { skillsRoutes } from "./routes.tsx";

export default feature({
  key: "skills",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: skillsRoutes,
});
