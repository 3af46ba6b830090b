import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";
import { genders } from "./store.ts";

export default dictionaryFeature(genders, {
  texts: (language) => import(`./texts/${language}.ts`),
  pages: () => import("./pages.tsx"),
  ordering: 16,
});
