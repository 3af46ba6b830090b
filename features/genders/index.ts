import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.ts";

export default dictionaryFeature({
  key: "genders",

  ordering: 16,
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).genders,
  pages: () => import("./pages.tsx"),
});
