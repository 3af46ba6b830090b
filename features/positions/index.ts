/*
 * Declares the positions dictionary; its store, list and form are loaded through `import()` when
 * their functions are called.
 */
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";

export default dictionaryFeature({
  key: "positions",
  module: "hr",
  ordering: 4,
  // The language code must match a file name in `texts`.
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).positions,
  list: async () => (await import("./PositionsList.tsx")).PositionsList,
  form: async () => (await import("./PositionsForm.tsx")).PositionsForm,
});
