import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.ts";

export default dictionaryFeature({
  key: "platforms",
  module: "recruiting",
  ordering: 2,
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).platforms,
  pages: () => import("./pages.tsx"),
});
