import { feature } from "#core/feature.ts";
import { postsRoutes } from "./routes.tsx";

export default feature({
  key: "posts",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: postsRoutes,
});
