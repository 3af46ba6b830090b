import { declareRecord, json, link, text, type RecordOf } from "../record.ts";

/** How it stands with one option of a field. */
export type FieldValueOption = { id: string; optionId: string; selected: boolean; ordering: number };

/** What somebody holds in a field of the company's own; each kind of person adds the link to its record. */
const fieldValueFields = {
  fieldId: link("field", { required: true }),
  value: text({ max: 5000 }),
  options: json<FieldValueOption[]>({ default: [] }),
};

export const usersFieldValue = declareRecord("usersFieldValue", { userId: link("user", { required: true }), ...fieldValueFields });
export const candidatesFieldValue = declareRecord("candidatesFieldValue", {
  candidateId: link("candidate", { required: true }),
  ...fieldValueFields,
});

/** A value as it travels, the same for every kind of person. */
export type FieldValue = Pick<RecordOf<typeof usersFieldValue>, "id" | "value"> & { valuesOptions: string[] };
