import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";

export default dictionaryFeature({
  key: "tags",

  ordering: 12,
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).tags,
  people: {
    cards: [async () => (await import("./people.tsx")).cards],
    filters: [async () => (await import("./people.tsx")).filters],
  },
  form: async () => (await import("./TagsForm.tsx")).TagsForm,
});
