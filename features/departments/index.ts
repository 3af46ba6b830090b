import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.ts";

export default dictionaryFeature({
  key: "departments",

  ordering: 6,
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).departments,
  pages: () => import("./pages.tsx"),
});
