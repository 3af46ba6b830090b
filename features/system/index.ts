import { feature } from "#core/feature.ts";

/** Demo data of a new company. */
export default feature({
  key: "system",
  texts: (language) => import(`./texts/${language}.ts`),
});
