import { feature } from "#core/feature.ts";

export default feature({
  key: "system",
  texts: (language) => import(`./texts/${language}.ts`),
});
