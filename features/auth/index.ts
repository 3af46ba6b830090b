import { feature } from "#core/feature.ts";
import { authPublicRoutes } from "./routes.tsx";
import { useAuthWorker } from "./useAuthWorker.ts";

export default feature({
  key: "auth",
  texts: (language) => import(`./texts/${language}.ts`),
  publicRoutes: authPublicRoutes,
  workers: [{ id: "auth", worker: async () => useAuthWorker, preload: true, ordering: 1 }],
});
