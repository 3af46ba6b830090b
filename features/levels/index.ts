/*
 * Registers position levels as a dictionary feature of the `hr` module.
 */
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";

export default dictionaryFeature({
  key: "levels",
  module: "hr",
  ordering: 5,
  // Loads one language on demand: "en" resolves to ./texts/en.ts.
  texts: (language) => import(`./texts/${language}.ts`),
  // Importing here defers loading the store until the section is requested.
  section: async () => (await import("./store.ts")).levels,
});
