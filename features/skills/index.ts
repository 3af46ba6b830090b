/*
 * Registers skills as a dictionary feature. The store, form, texts and people extensions are
 * behind dynamic imports, so they load on demand.
 */
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";

export default dictionaryFeature({
  key: "skills",
  ordering: 13,
  // The language code is part of the file name, so a new language needs its own file in `texts`.
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).skills,
  people: { texts: ["skills"], extensions: [() => import("./people.tsx")], fields: [() => import("./peopleFields.tsx")] },
  form: async () => (await import("./SkillsForm.tsx")).SkillsForm,
});
