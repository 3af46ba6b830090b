/*
 * Registers genders as a dictionary feature whose texts, store, list and form are imported on
 * demand, each by its own function.
 */
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";

export default dictionaryFeature({
  key: "genders",
  ordering: 16,
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).genders,
  list: async () => (await import("./GendersList.tsx")).GendersList,
  form: async () => (await import("./GendersForm.tsx")).GendersForm,
});
