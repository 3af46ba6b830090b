import type { FieldValuesFormGroup } from "./values.ts";

const heldIn = ({ value, fieldValuesOptions = [] }: FieldValuesFormGroup["fields"][number]) =>
  JSON.stringify([value ?? "", fieldValuesOptions.filter(({ selected }) => selected).map(({ optionId }) => optionId)]);

/** Only those of the company's own fields that hold something else than before: the others may have been changed elsewhere. */
export function changedFields(groups: FieldValuesFormGroup[], base?: FieldValuesFormGroup[]) {
  const before = new Map(base?.flatMap(({ fields }) => fields.map((field) => [field.fieldId, heldIn(field)])));
  return groups.map((group) => ({ ...group, fields: group.fields.filter((field) => before.get(field.fieldId) !== heldIn(field)) }));
}
