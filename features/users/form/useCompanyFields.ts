/*
 * Brings the company's custom fields into the employee form without losing what the form already
 * holds. `useCompanyFields` gives undefined until the groups have loaded, and `useFilledFields`
 * does nothing while it gets undefined. Once there are groups, it merges them with the form's
 * current ones through `fillFields` and writes the result back.
 */
import { useEffect, useEffectEvent, useMemo } from "react";
import type { UseFormReturn } from "react-hook-form";
import { toFieldValuesForm, useFieldGroupsSelect, type FieldValuesFormGroup } from "#features/fields/public.ts";
import { setInitialValue } from "#kit/form/changeMarks.ts";
import type { FormValues } from "./values.ts";

const ofEmployees = { entity: "users" };

/** The company's own fields as they are now, with what was held of them before. */
export function fillFields(fields: FieldValuesFormGroup[], held: FieldValuesFormGroup[]): FieldValuesFormGroup[] {
  const known = new Map(held.flatMap((group) => group.fields.map((field) => [field.fieldId, field])));
  return fields.map((group) => ({
    ...group,
    fields: group.fields.map((field) => {
      // A field that was not held before gives no value and no options here, so a text field then
      // keeps its own value.
      const { value, fieldValuesOptions = [] } = known.get(field.fieldId) ?? {};
      if (field.type === "text") return { ...field, value: value || field.value };
      // For fields with options, only the held selection counts: an option that was not selected
      // there ends up unselected, and a held option that the company no longer has disappears.
      const chosen = new Set(fieldValuesOptions.filter(({ selected }) => selected).map(({ optionId }) => optionId));
      return {
        ...field,
        fieldValuesOptions: field.fieldValuesOptions?.map((option) => ({ ...option, selected: chosen.has(option.optionId) })),
      };
    }),
  }));
}

/** A new employee's form has the fields from the company. They may come when a draft holds something there already. */
export function useCompanyFields(isNeeded: boolean) {
  const { list, status } = useFieldGroupsSelect({ autoload: isNeeded, filters: ofEmployees });
  return useMemo(() => (isNeeded && status === "success" ? toFieldValuesForm(list) : undefined), [isNeeded, status, list]);
}

export function useFilledFields(form: UseFormReturn<FormValues, unknown, any>, fields?: FieldValuesFormGroup[]) {
  // An effect event reads the latest `form` without being a dependency, so typing in the form does
  // not start another merge.
  const fill = useEffectEvent(() => {
    if (!fields) return;
    const filled = fillFields(fields, form.getValues("fieldGroups") ?? []);
    // The unfilled fields become the initial value and the merged ones the current value, so what
    // was held before can count as a change.
    setInitialValue(form, "fieldGroups", fields);
    form.setValue("fieldGroups", filled, { shouldDirty: true });
  });
  useEffect(() => fill(), [fields]);
}
