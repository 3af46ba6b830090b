/*
 * Registers steps as a dictionary feature of the `recruiting` module, with its own list and form,
 * both loaded on demand.
 */
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";

export default dictionaryFeature({
  key: "steps",
  module: "recruiting",
  ordering: 1,
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).steps,
  list: async () => (await import("./StepsList.tsx")).StepsList,
  form: async () => (await import("./StepsForm.tsx")).StepsForm,
});
