/*
 * Registers the languages feature, with its texts and person extensions behind dynamic imports.
 */
import { feature } from "#core/feature.ts";

export default feature({
  key: "languages",
  texts: (language) => import(`./texts/${language}.ts`),
  people: { texts: ["languages"], extensions: [() => import("./people.tsx")], fields: [() => import("./peopleFields.tsx")] },
});
