import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.ts";

export default dictionaryFeature({
  key: "employments",

  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).employments,
  pages: () => import("./pages.tsx"),
});
