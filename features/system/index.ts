import { feature } from "#core/feature.ts";
import { systemStore } from "./store.ts";

export default feature({
  key: "system",
  texts: (language) => import(`./texts/${language}.ts`),
  stores: [systemStore],
});
