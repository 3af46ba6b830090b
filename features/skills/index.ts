import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";

export default dictionaryFeature({
  key: "skills",

  ordering: 13,
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).skills,
  people: {
    cards: [async () => (await import("./people.tsx")).cards],
    filters: [async () => (await import("./people.tsx")).filters],
  },
  form: async () => (await import("./SkillsForm.tsx")).SkillsForm,
});
