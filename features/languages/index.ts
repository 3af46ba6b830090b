import { feature } from "#core/feature.ts";

export default feature({
  key: "languages",
  texts: (language) => import(`./texts/${language}.ts`),
  people: { parts: [() => import("./people.tsx")] },
});
