import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";
import { holidays } from "./store.ts";

export default dictionaryFeature(holidays, {
  texts: (language) => import(`./texts/${language}.ts`),
  pages: () => import("./pages.tsx"),
  ordering: 8,
});
