import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";
import { platforms } from "./store.ts";

export default dictionaryFeature(platforms, {
  texts: (language) => import(`./texts/${language}.ts`),
  pages: () => import("./pages.tsx"),
  ordering: 2,
});
