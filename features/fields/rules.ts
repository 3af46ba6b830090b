import * as v from "valibot";
import { field, fieldGroup, fieldOption } from "#common/records/field.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import type { FieldGroupWithFields } from "./store.ts";
import { ascending, descending } from "./values.ts";

const place = "components.forms.validation";
const { name, type } = field.fields;
const { label } = fieldOption.fields;

const entries = recordSchema({ fields: { name, type } }, "fields", `${place}.field`).entries;
const options = v.array(recordSchema({ fields: { label } }, "fields", `${place}.option`));
/** Text fields need no options, and neither do fields without a type. */
const textSchema = v.looseObject({ ...entries, options });
const choiceSchema = v.looseObject({ ...entries, options: v.pipe(options, v.minLength(1, `fields:${place}.options.required`)) });
const isChoice = (entry: unknown) => !["", "text"].includes((entry as { type: string }).type);

export const groupSchema = v.looseObject({
  ...recordSchema(fieldGroup, "fields").entries,
  fields: v.pipe(
    v.array(v.lazy((entry) => (isChoice(entry) ? choiceSchema : textSchema))),
    v.minLength(1, `fields:${place}.fields.required`),
  ),
});

/** Converts a group's fields to form values, in order. A copy gets new ids for fields and options. */
export const fieldsOf = ({ fields }: FieldGroupWithFields, isCopy: boolean) =>
  (fields ?? []).toSorted(descending).map(({ id, name, type, options }) => ({
    ...(!isCopy && { id }),
    name,
    type,
    options: (options ?? []).toSorted(ascending).map(({ id, label }) => ({ ...(!isCopy && { id }), label })),
  }));

/** Converts form values to a request. The first field has the highest number. The service numbers the options. */
export function toBody({ fields, ...values }: Record<string, unknown>) {
  const rows = fields as object[] | undefined;
  return rows ? { ...values, fields: rows.map((row, place) => ({ ...row, ordering: rows.length - place })) } : values;
}
