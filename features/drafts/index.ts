import { feature } from "#core/feature.ts";
import { draftsStore } from "#kit/drafts/draftsStore.ts";
import { draftsRoutes } from "./routes.tsx";

export default feature({
  key: "drafts",
  texts: (language) => import(`./texts/${language}.ts`),
  stores: [draftsStore],
  routes: draftsRoutes,
});
