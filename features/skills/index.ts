import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";
import { skills } from "./store.ts";

export default dictionaryFeature(skills, {
  texts: (language) => import(`./texts/${language}.ts`),
  pages: () => import("./pages.tsx"),
  ordering: 13,
});
