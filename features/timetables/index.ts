import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.ts";

export default dictionaryFeature({
  key: "timetables",
  module: "hr",
  ordering: 9,
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).timetables,
  pages: () => import("./pages.tsx"),
});
