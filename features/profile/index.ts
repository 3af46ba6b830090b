import { feature } from "#core/feature.ts";
import { profileRoutes } from "./routes.tsx";

export default feature({
  key: "profile",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: profileRoutes,
});
