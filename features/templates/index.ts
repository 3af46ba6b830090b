import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.ts";

export default dictionaryFeature({
  key: "templates",

  ordering: 17,
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).templates,
  pages: () => import("./pages.tsx"),
});
