import { useMemo } from "react";
import type { UseFormReturn } from "react-hook-form";
import type { Drafts } from "#kit/drafts/useDrafts.ts";
import { useBase, useBothChanges } from "#kit/form/useBothChanges.ts";
import type { FieldValuesFormGroup } from "./values.ts";

const heldIn = ({ value, fieldValuesOptions = [] }: FieldValuesFormGroup["fields"][number]) =>
  JSON.stringify([value ?? "", fieldValuesOptions.filter(({ selected }) => selected).map(({ optionId }) => optionId)]);

/** Only those of the company's own fields that hold something else than before: the others may have been changed elsewhere. */
function changedFields(base: FieldValuesFormGroup[] | undefined, groups: FieldValuesFormGroup[]) {
  const before = new Map(base?.flatMap(({ fields }) => fields.map((field) => [field.fieldId, heldIn(field)])));
  return groups.map((group) => ({ ...group, fields: group.fields.filter((field) => before.get(field.fieldId) !== heldIn(field)) }));
}

type Values = { fieldGroups: FieldValuesFormGroup[] };
const ownFields = ["fieldGroups"];

/**
 * Puts what others have changed meanwhile into what is sent of a person. `theirs` is the record as the form would hold it
 * now, and `empty` is the form without anything in it.
 */
export function usePersonChanges<V extends Values>(form: UseFormReturn<V, unknown, any>, draft: Drafts, empty: V, theirs?: Partial<V>) {
  const lists = useMemo(
    () => Object.keys(empty).filter((name) => Array.isArray(empty[name as keyof V]) && name !== "fieldGroups"),
    [empty],
  );
  const withOthers = useBothChanges(form, draft, lists, theirs);
  const base = useBase(form, draft, ownFields, theirs);
  return (values: V, now = theirs): V =>
    now ? { ...withOthers(values, now), fieldGroups: changedFields((base.current as Values).fieldGroups, values.fieldGroups) } : values;
}
