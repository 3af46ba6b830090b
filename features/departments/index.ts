import { feature } from "#core/feature.ts";
import { departmentsRoutes } from "./routes.tsx";

export default feature({
  key: "departments",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: departmentsRoutes,
});
