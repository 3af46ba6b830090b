import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.ts";

export default dictionaryFeature({
  key: "levels",
  module: "hr",
  ordering: 5,
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).levels,
  pages: () => import("./pages.tsx"),
});
