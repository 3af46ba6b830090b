/*
 * Registers tags as a dictionary feature. Its parts are imported inside functions, so each module
 * loads when first asked for.
 */
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";

export default dictionaryFeature({
  key: "tags",

  ordering: 12,
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).tags,
  people: { extensions: [() => import("./people.tsx")], fields: [() => import("./peopleFields.tsx")] },
  form: async () => (await import("./TagsForm.tsx")).TagsForm,
});
