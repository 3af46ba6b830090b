/*
 * Declares the platforms dictionary. The store, list and form are loaded through `import()` when
 * their functions are called, and each function picks out one named export.
 */
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";

export default dictionaryFeature({
  key: "platforms",
  module: "recruiting",
  ordering: 2,
  // The language code is the file name, so "uk" loads `texts/uk.ts`.
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).platforms,
  list: async () => (await import("./PlatformsList.tsx")).PlatformsList,
  form: async () => (await import("./PlatformsForm.tsx")).PlatformsForm,
});
