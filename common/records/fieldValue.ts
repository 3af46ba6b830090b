import { declareRecord, json, link, text, type RecordOf } from "../record.ts";

/** State of one option in a custom field. */
export type FieldValueOption = { id: string; optionId: string; selected: boolean; ordering: number };

/** Value of a custom field. Employees and candidates each add a link to the person. */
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

/** Value as sent, the same for all kinds of people. */
export type FieldValue = Pick<RecordOf<typeof usersFieldValue>, "id" | "value"> & { valuesOptions: string[] };
