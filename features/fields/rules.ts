import * as v from "valibot";
import { field, fieldGroup, fieldOption } from "#common/records/field.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import type { FieldGroupWithFields } from "./store.ts";
import { ascending, descending } from "./values.ts";

const place = "components.forms.validation";
const { name, type } = field.fields;
const { label } = fieldOption.fields;

const hasOptions = ({ type: chosen, options }: { type?: unknown; options: unknown[] }) =>
  !chosen || chosen === "text" || options.length > 0;
const fieldSchema = v.pipe(
  v.looseObject({
    ...recordSchema({ fields: { name, type } }, "fields", `${place}.field`).entries,
    options: v.array(recordSchema({ fields: { label } }, "fields", `${place}.option`)),
  }),
  v.forward(v.partialCheck([["type"], ["options"]], hasOptions, `fields:${place}.options.required`), ["options"]),
);

export const groupSchema = v.looseObject({
  ...recordSchema(fieldGroup, "fields").entries,
  fields: v.pipe(v.array(fieldSchema), v.minLength(1, `fields:${place}.fields.required`)),
});

/** A group's fields as its form holds them, from the top down. A copy has fields and options of its own. */
export const fieldsOf = ({ fields }: FieldGroupWithFields, isCopy: boolean) =>
  (fields ?? []).toSorted(descending).map(({ id, name, type, options }) => ({
    ...(!isCopy && { id }),
    name,
    type,
    options: (options ?? []).toSorted(ascending).map(({ id, label }) => ({ ...(!isCopy && { id }), label })),
  }));

/** The field on top has the highest number. Options are numbered by the service. */
export function toBody({ fields, ...values }: Record<string, unknown>) {
  const rows = fields as object[] | undefined;
  return rows ? { ...values, fields: rows.map((row, place) => ({ ...row, ordering: rows.length - place })) } : values;
}
