import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.ts";

export default dictionaryFeature({
  key: "tags",

  ordering: 12,
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).tags,
  pages: () => import("./pages.tsx"),
});
