import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";
import { timetables } from "./store.ts";

export default dictionaryFeature(timetables, {
  texts: (language) => import(`./texts/${language}.ts`),
  pages: () => import("./pages.tsx"),
  ordering: 9,
});
