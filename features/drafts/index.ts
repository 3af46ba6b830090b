import { feature } from "#core/feature.ts";
import { draftsRoutes } from "./routes.tsx";

export default feature({
  key: "drafts",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: draftsRoutes,
});
