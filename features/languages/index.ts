import { feature } from "#core/feature.ts";

export default feature({
  key: "languages",
  texts: (language) => import(`./texts/${language}.ts`),
});
