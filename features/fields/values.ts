import type { Field, FieldGroup, FieldOption } from "#common/records/field.ts";
import type { FieldValue, FieldValueOption } from "#common/records/fieldValue.ts";
import type { RecordWith } from "#core/records/joined.ts";
import type { FieldGroupWithFields } from "./store.ts";

/** An entry of a person's `fieldsValues`, as the service returns it: a field and its value side by side. */
export type FieldValueEntry = {
  field?: RecordWith<"field", "group"> | null;
  value?: (Omit<FieldValue, "valuesOptions"> & { valuesOptions?: FieldValueOption[] | null }) | null;
};

declare module "#core/records/joined.ts" {
  interface AddedProperties {
    "user.fieldsValues": FieldValueEntry[];
    "candidate.fieldsValues": FieldValueEntry[];
  }
}

type Ordered = { ordering?: number | null };
/** Order of options. Groups and fields are in descending order. */
export const ascending = (a: Ordered, b: Ordered) => (a.ordering ?? 0) - (b.ordering ?? 0);
export const descending = (a: Ordered, b: Ordered) => ascending(b, a);

/** A field as a person's page shows it, with the value inside. */
type FieldWithValue = Omit<Field, "options"> & { options?: FieldOption[] | null; fieldValue?: FieldValueEntry["value"] };
/** A group as a person's page shows it. */
export type FieldValuesGroup = Omit<FieldGroup, "fields"> & { fields: FieldWithValue[] };

/** Form values of custom fields, under `fieldGroups`. `id` is set for stored values. */
export type FieldValuesFormOption = { id?: string; optionId: string; label: string; ordering: number | null; selected: boolean };
export type FieldValuesFormField = Pick<Field, "name" | "type" | "ordering"> & {
  id?: string;
  fieldId: string;
  value?: string;
  fieldValuesOptions?: FieldValuesFormOption[];
};
export type FieldValuesFormGroup = Pick<FieldGroup, "id" | "name" | "ordering"> & { fields: FieldValuesFormField[] };

/** Groups a person's `fieldsValues` in the company's order. */
export function groupFieldValues(entries?: FieldValueEntry[] | null): FieldValuesGroup[] {
  const groups = new Map<string, FieldValuesGroup>();
  for (const { field, value } of entries ?? []) {
    // the field's group was deleted, and the field with it
    if (!field?.group) continue;
    const { group, options, ...properties } = field;
    if (!groups.has(group.id)) groups.set(group.id, { ...group, fields: [] });
    const sortedOptions = properties.type !== "text" && { options: (options ?? []).toSorted(ascending) };
    groups.get(group.id)!.fields.push({ ...properties, ...sortedOptions, fieldValue: value });
  }
  return [...groups.values()].map((group) => ({ ...group, fields: group.fields.toSorted(descending) })).toSorted(descending);
}

/** Formats a value: the text, or the selected options in order. */
export function formatValue({ type, options, fieldValue }: FieldWithValue): string {
  if (type === "text") return fieldValue?.value ?? "";
  const selectedIds = new Set(fieldValue?.valuesOptions?.filter(({ selected }) => selected).map(({ optionId }) => optionId));
  return (options ?? [])
    .filter(({ id }) => selectedIds.has(id))
    .map(({ label }) => label)
    .join(", ");
}

export const hasFieldValues = (groups?: FieldValuesGroup[] | null) => !!groups?.some(({ fields }) => fields.some(formatValue));

/** Converts a person's values to form values. For a new person, `groups` are those of the company, and all values are empty. */
export const toFieldValuesForm = (groups?: (FieldValuesGroup | FieldGroupWithFields)[] | null): FieldValuesFormGroup[] =>
  (groups ?? []).toSorted(descending).map(({ id, name, ordering, fields }) => ({
    id,
    name,
    ordering,
    fields: ((fields ?? []) as FieldWithValue[]).toSorted(descending).map(toFormField),
  }));

function toFormField({ id: fieldId, name, type, ordering, options, fieldValue }: FieldWithValue): FieldValuesFormField {
  const field = { ...(fieldValue?.id && { id: fieldValue.id }), fieldId, name, type, ordering };
  if (type === "text") return { ...field, value: fieldValue?.value ?? "" };
  const states = new Map(fieldValue?.valuesOptions?.map((state) => [state.optionId, state]));
  const fieldValuesOptions = (options ?? []).toSorted(ascending).map(({ id: optionId, label, ordering }) => {
    const state = states.get(optionId);
    return { ...(state && { id: state.id }), optionId, label, ordering, selected: !!state?.selected };
  });
  return { ...field, fieldValuesOptions };
}

/** Converts form values to `fieldsValues`, with the complete state of every field. */
export const toFieldValuesPayload = (groups: FieldValuesFormGroup[]) =>
  groups
    .flatMap(({ fields }) => fields)
    .map(({ fieldId, id, type, value, fieldValuesOptions = [] }) =>
      type === "text"
        ? { fieldId, id, value }
        : {
            fieldId,
            id,
            fieldValuesOptions: fieldValuesOptions.map((option, ordering) => ({
              id: option.id,
              selected: option.selected,
              optionId: option.optionId,
              ordering,
            })),
          },
    );
