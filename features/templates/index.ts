import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";
import { templates } from "./store.ts";

export default dictionaryFeature(templates, {
  texts: (language) => import(`./texts/${language}.ts`),
  pages: () => import("./pages.tsx"),
  ordering: 17,
});
