import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";
import { tags } from "./store.ts";

export default dictionaryFeature(tags, {
  texts: (language) => import(`./texts/${language}.ts`),
  pages: () => import("./pages.tsx"),
  ordering: 12,
});
