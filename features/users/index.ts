import { feature } from "#core/feature.ts";
import { sectionWorkers } from "#kit/section/sectionFeature.tsx";
import { usersRoutes } from "./routes.tsx";

export default feature({
  key: "users",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: usersRoutes,
  workers: sectionWorkers("users", async () => (await import("./store.ts")).users),
});
