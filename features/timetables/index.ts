/*
 * Registers timetables as a dictionary of the "hr" module, with dynamic imports so that its code
 * is loaded on demand.
 */
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";

export default dictionaryFeature({
  key: "timetables",
  module: "hr",
  ordering: 9,
  // The language is the file's name, so a new language needs a file with the same keys in `texts`.
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).timetables,
  list: async () => (await import("./TimetablesList.tsx")).TimetablesList,
  form: async () => (await import("./TimetablesForm.tsx")).TimetablesForm,
});
