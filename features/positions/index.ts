import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.ts";

export default dictionaryFeature({
  key: "positions",
  module: "hr",
  ordering: 4,
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).positions,
  pages: () => import("./pages.tsx"),
});
