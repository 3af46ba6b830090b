import { feature } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { authPublicRoutes } from "./routes.tsx";
import { useAuthWorker } from "./useAuthWorker.ts";

export default feature({
  key: "auth",
  texts: (language) => import(`./texts/${language}.ts`),
  publicRoutes: authPublicRoutes,
  layout: {
    externalTray: [lazyNamed(() => import("./server/AuthConfigExternalToolItem.tsx"), "AuthConfigExternalToolItem")],
  },
  // authorizes all requests and renews the session; comes first, so that other workers get renewed responses, not rejections
  workers: [{ id: "auth", worker: async () => useAuthWorker, preload: true, ordering: 1 }],
});
