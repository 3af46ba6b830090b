import { feature } from "#core/feature.ts";
import { gendersRoutes } from "./routes.tsx";

export default feature({
  key: "genders",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: gendersRoutes,
});
