import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.ts";

export default dictionaryFeature({
  key: "skills",

  ordering: 13,
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).skills,
  pages: () => import("./pages.tsx"),
});
