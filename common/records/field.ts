import { choice, declareRecord, link, number, owned, text, type RecordOf } from "../record.ts";

/** Kinds of people that can have custom fields. */
export const fieldEntities = ["candidates", "users"] as const;
export type FieldEntity = (typeof fieldEntities)[number];

export const fieldTypes = ["text", "radio-group", "check-group"] as const;
export type FieldType = (typeof fieldTypes)[number];

const ordering = number({ integer: true });

/** Group of custom fields. Pages show the group with the highest `ordering` first. */
export const fieldGroup = declareRecord(
  "fieldGroup",
  {
    name: text({ required: true, max: 190, folded: true }),
    entity: choice(fieldEntities, { required: true, default: "users" }),
    note: text({ max: 5000 }),
    ordering,
  },
  { fields: owned("field", "groupId", "ordering") },
);

/** Custom field. Pages show the field with the highest `ordering` first, although responses are sorted ascending. */
export const field = declareRecord(
  "field",
  {
    groupId: link("fieldGroup", { required: true }),
    name: text({ required: true, max: 190 }),
    type: choice(fieldTypes, { required: true }),
    note: text({ max: 5000 }),
    ordering,
  },
  { options: owned("fieldOption", "fieldId", "ordering") },
);

/** Option of a field with choices. Pages show the option with the lowest `ordering` first. */
export const fieldOption = declareRecord("fieldOption", {
  fieldId: link("field", { required: true }),
  label: text({ required: true, max: 190 }),
  ordering,
});

export type FieldGroup = RecordOf<typeof fieldGroup>;
export type Field = RecordOf<typeof field>;
export type FieldOption = RecordOf<typeof fieldOption>;
