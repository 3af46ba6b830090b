import { choice, declareRecord, link, number, owned, text, type RecordOf } from "../record.ts";

/** The kinds of people for whom a company can keep more than their records have room for. */
export const fieldEntities = ["candidates", "users"] as const;
export type FieldEntity = (typeof fieldEntities)[number];

export const fieldTypes = ["text", "radio-group", "check-group"] as const;
export type FieldType = (typeof fieldTypes)[number];

const ordering = number({ integer: true });

/** Fields that a company adds to the records of its people. They stand together in groups; the highest number comes first. */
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

/** Here too the highest number comes first. */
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

/** What can be chosen in a field that is no text, the lowest number first. */
export const fieldOption = declareRecord("fieldOption", {
  fieldId: link("field", { required: true }),
  label: text({ required: true, max: 190 }),
  ordering,
});

export type FieldGroup = RecordOf<typeof fieldGroup>;
export type Field = RecordOf<typeof field>;
export type FieldOption = RecordOf<typeof fieldOption>;
