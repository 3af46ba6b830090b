import { feature } from "#core/feature.ts";
import { tagsRoutes } from "./routes.tsx";

export default feature({
  key: "tags",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: tagsRoutes,
});
