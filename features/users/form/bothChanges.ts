/*
 * Prepares the values of an employee form for sending when the record may have changed since the
 * form was opened. The lists go through `useBothChanges`, while the company's own fields are
 * compared one by one with the groups kept in `base`. Without an item, the values pass through
 * unchanged.
 */
import { useEffect, useMemo, useRef } from "react";
import type { UseFormReturn } from "react-hook-form";
import type { Employee } from "#core/records/employee.ts";
import type { FieldValuesFormGroup } from "#features/fields/public.ts";
import { pickChanges } from "#kit/form/changeMarks.ts";
import { useBothChanges } from "#kit/form/useBothChanges.ts";
import { emptyValues, toValues, type FormValues } from "./values.ts";

/**
 * A string makes two states comparable with `!==`. Null and a missing value both count as "", so
 * they do not look like a change.
 */
const heldIn = ({ value, fieldValuesOptions = [] }: FieldValuesFormGroup["fields"][number]) =>
  JSON.stringify([value ?? "", fieldValuesOptions.filter(({ selected }) => selected).map(({ optionId }) => optionId)]);

/** Only those of the company's own fields that hold something else than before: the others may have been changed elsewhere. */
function changedFields(base: FormValues["fieldGroups"] | undefined, groups: FormValues["fieldGroups"]) {
  const before = new Map(base?.flatMap(({ fields }) => fields.map((field) => [field.fieldId, heldIn(field)])));
  return groups.map((group) => ({ ...group, fields: group.fields.filter((field) => before.get(field.fieldId) !== heldIn(field)) }));
}

const lists = (Object.keys(emptyValues) as (keyof FormValues)[]).filter(
  (name) => Array.isArray(emptyValues[name]) && name !== "fieldGroups",
);

/** Puts what others have changed meanwhile into what is sent of an employee. */
export function useEmployeeChanges(form: UseFormReturn<FormValues, unknown, any>, item?: Employee | null) {
  const theirs = useMemo(() => (item ? toValues(item) : undefined), [item]);
  const withOthers = useBothChanges(form, lists, theirs);
  const base = useRef<FormValues["fieldGroups"]>(undefined);
  // While the groups are untouched, the base follows each newly loaded record. Once the user has
  // changed them it stays, so that the edits are still compared with what they started from.
  useEffect(() => {
    if (theirs && (!base.current || !("fieldGroups" in pickChanges(form)))) base.current = theirs.fieldGroups;
  }, [theirs]);
  return (values: FormValues): FormValues =>
    theirs ? { ...withOthers(values), fieldGroups: changedFields(base.current, values.fieldGroups) } : values;
}
