import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.ts";

export default dictionaryFeature({
  key: "holidays",
  module: "hr",
  ordering: 8,
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).holidays,
  pages: () => import("./pages.tsx"),
});
