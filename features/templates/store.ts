import { template, type Template } from "#common/records/template.ts";
import { declareDictionary } from "#kit/dictionary/dictionary.ts";

export const templates = declareDictionary<Template>({
  key: "templates",
  one: "Template",
  many: "Templates",
  record: template,
  waits: true,
  savedFor: "write",
  savedBesides: ["filters"],
  fits: ({ status }: Template, filters) => !filters.status || filters.status === "all" || filters.status === status,
});
