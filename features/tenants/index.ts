import { feature } from "#core/feature.ts";
import { tenantsStore } from "./store.ts";
import { useTenantsWorker } from "./useTenantsWorker.ts";

export default feature({
  key: "tenants",
  texts: (language) => import(`./texts/${language}.ts`),
  stores: [tenantsStore],
  workers: [{ id: "tenants", worker: async () => useTenantsWorker, preload: true }],
});
