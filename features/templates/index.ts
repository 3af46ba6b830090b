/*
 * Registers the templates feature, whose texts, store, list and form are loaded by dynamic import
 * when these functions are called.
 */
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";

export default dictionaryFeature({
  key: "templates",

  ordering: 17,
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).templates,
  list: async () => (await import("./TemplatesList.tsx")).TemplatesList,
  form: async () => (await import("./TemplatesForm.tsx")).TemplatesForm,
});
