import * as v from "valibot";
import { field, fieldGroup, fieldOption } from "#common/records/field.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import type { FieldGroupWithFields } from "./store.ts";
import { ascending, descending } from "./values.ts";

const keyPrefix = "components.forms.validation";
const { name, type } = field.fields;
const { label } = fieldOption.fields;

const entries = recordSchema({ fields: { name, type } }, "fields", `${keyPrefix}.field`).entries;
const options = v.array(recordSchema({ fields: { label } }, "fields", `${keyPrefix}.option`));
/** For text fields, and for fields whose type has not been selected yet. */
const textSchema = v.looseObject({ ...entries, options });
const choiceSchema = v.looseObject({ ...entries, options: v.pipe(options, v.minLength(1, `fields:${keyPrefix}.options.required`)) });
const needsOptions = (entry: unknown) => !["", "text"].includes((entry as { type: string }).type);

export const groupSchema = v.looseObject({
  ...recordSchema(fieldGroup, "fields").entries,
  fields: v.pipe(
    v.array(v.lazy((entry) => (needsOptions(entry) ? choiceSchema : textSchema))),
    v.minLength(1, `fields:${keyPrefix}.fields.required`),
  ),
});

/** Converts a group's fields to form values, in order. A copy has no ids yet for its fields and options. */
export const fieldsOf = ({ fields }: FieldGroupWithFields, { isCopy }: { isCopy: boolean }) =>
  (fields ?? []).toSorted(descending).map(({ id, name, type, options }) => ({
    ...(!isCopy && { id }),
    name,
    type,
    options: (options ?? []).toSorted(ascending).map(({ id, label }) => ({ ...(!isCopy && { id }), label })),
  }));

/** Converts form values to a request. The first field gets the highest `ordering`. The service sets the `ordering` of options. */
export function toBody({ fields, ...values }: Record<string, unknown>) {
  const rows = fields as object[] | undefined;
  return rows ? { ...values, fields: rows.map((row, index) => ({ ...row, ordering: rows.length - index })) } : values;
}
