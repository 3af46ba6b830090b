import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";
import { fields } from "./store.ts";

export default dictionaryFeature(fields, {
  texts: (language) => import(`./texts/${language}.ts`),
  pages: () => import("./pages.tsx"),
  ordering: 15,
});
