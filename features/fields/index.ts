import { feature } from "#core/feature.ts";
import { fieldsRoutes } from "./routes.tsx";

export default feature({
  key: "fields",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: fieldsRoutes,
});
