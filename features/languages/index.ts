import { feature } from "#core/feature.ts";

export default feature({
  key: "languages",
  texts: (language) => import(`./texts/${language}.ts`),
  people: {
    cards: [async () => (await import("./people.tsx")).cards],
    filters: [async () => (await import("./people.tsx")).filters],
  },
});
