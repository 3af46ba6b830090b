/*
 * Registers custom fields as a dictionary section and connects them to people: cards for a person,
 * joins for users and candidates, and a worker.
 */
import { feature } from "#core/feature.ts";
import { loadNamedExport } from "#core/lazy.ts";
import { dictionaryFeature } from "#kit/dictionary/dictionaryFeature.tsx";
import { fieldValueJoins } from "./joins.ts";

const groups = dictionaryFeature({
  key: "fields",
  module: ["hr", "recruiting"],
  ordering: 15,
  // The language is the file's name: "uk" loads `./texts/uk.ts`.
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).fields,
  list: async () => (await import("./FieldGroupsList.tsx")).FieldGroupsList,
  form: async () => (await import("./FieldGroupsForm.tsx")).FieldGroupsForm,
});

/**
 * `workers` replaces the list that comes with `...groups`, so the dictionary's own workers must be
 * repeated in it.
 */
export default feature({
  ...groups,
  people: { extensions: [() => import("./people.tsx")] },
  adds: ["user", "candidate"].map((kind) => ({ kind, joins: fieldValueJoins, requestRelations: ["fields_values"] })),
  workers: [
    ...(groups.workers ?? []),
    {
      id: "fields.item",
      worker: loadNamedExport(() => import("./useFieldWorker.ts"), "useFieldWorker"),
      permissions: ["fields.module.read"],
    },
  ],
});
