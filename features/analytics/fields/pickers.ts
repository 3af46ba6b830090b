import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { schemas } from "../store.ts";

export const { SingleSelectField: SchemasSingleSelectField, MultiSelectField: SchemasMultiSelectField } = sectionPickers(schemas, {
  one: "schemas",
  many: "schemas",
});
