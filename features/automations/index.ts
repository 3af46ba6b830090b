/*
 * Registers the feature under its key and loads its texts for a language on demand.
 */
import { feature } from "#core/feature.ts";

export default feature({
  key: "automations",
  texts: (language) => import(`./texts/${language}.ts`),
});
