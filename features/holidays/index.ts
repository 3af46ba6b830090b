/*
 * Describes the holidays feature for the dictionary kit; texts, section and form are imported only
 * when their functions are called.
 */
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";

export default dictionaryFeature({
  key: "holidays",
  module: "hr",
  ordering: 8,
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).holidays,
  form: async () => (await import("./HolidaysForm.tsx")).HolidaysForm,
});
