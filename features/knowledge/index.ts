import { feature } from "#core/feature.ts";
import { knowledgeRoutes } from "./routes.tsx";

export default feature({
  key: "knowledge",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: knowledgeRoutes,
});
