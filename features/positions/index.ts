import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";
import { positions } from "./store.ts";

export default dictionaryFeature(positions, {
  texts: (language) => import(`./texts/${language}.ts`),
  pages: () => import("./pages.tsx"),
  ordering: 4,
});
