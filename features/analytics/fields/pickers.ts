import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { schemas } from "../store.ts";

/** Fields that select schemas. `one` and `many` are the default names of the two fields. */
export const { SingleSelectField: SchemasSingleSelectField, MultiSelectField: SchemasMultiSelectField } = sectionPickers(schemas, {
  one: "schemas",
  many: "schemas",
});
