import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";
import { levels } from "./store.ts";

export default dictionaryFeature(levels, {
  texts: (language) => import(`./texts/${language}.ts`),
  pages: () => import("./pages.tsx"),
  ordering: 5,
});
