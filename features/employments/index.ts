/*
 * Registers the employments dictionary, with its texts, store and form each behind a dynamic
 * import.
 */
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";

export default dictionaryFeature({
  key: "employments",
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).employments,
  // The import picks the named export, since the factory expects the component itself and not its
  // module.
  form: async () => (await import("./EmploymentsForm.tsx")).EmploymentsForm,
});
