import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";
import { departments } from "./store.ts";

export default dictionaryFeature(departments, {
  texts: (language) => import(`./texts/${language}.ts`),
  pages: () => import("./pages.tsx"),
  ordering: 6,
});
