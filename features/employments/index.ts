import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";
import { employments } from "./store.ts";

export default dictionaryFeature(employments, {
  texts: (language) => import(`./texts/${language}.ts`),
  pages: () => import("./pages.tsx"),
});
