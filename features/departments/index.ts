/*
 * Describes departments as a dictionary feature; texts, section and components sit behind dynamic
 * imports, so importing this module loads none of them.
 */
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";

export default dictionaryFeature({
  key: "departments",
  ordering: 6,
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).departments,
  list: async () => (await import("./DepartmentsList.tsx")).DepartmentsList,
  form: async () => (await import("./DepartmentsForm.tsx")).DepartmentsForm,
});
