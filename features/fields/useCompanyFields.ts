import { useEffect, useEffectEvent, useMemo, useState } from "react";
import type { UseFormReturn } from "react-hook-form";
import { initialValues, setInitialValue } from "#kit/form/dirtyState.ts";
import { fields } from "./store.ts";
import { toFieldValuesForm, type FieldValuesFormGroup } from "./values.ts";

/** Returns the company's current custom fields, with the values of previous ones. */
export function fillFields(fields: FieldValuesFormGroup[], previous: FieldValuesFormGroup[]): FieldValuesFormGroup[] {
  const previousFields = new Map(previous.flatMap((group) => group.fields.map((field) => [field.fieldId, field])));
  return fields.map((group) => ({
    ...group,
    fields: group.fields.map((field) => {
      const { value, fieldValuesOptions = [] } = previousFields.get(field.fieldId) ?? {};
      if (field.type === "text") return { ...field, value: value || field.value };
      const selectedIds = new Set(fieldValuesOptions.filter(({ selected }) => selected).map(({ optionId }) => optionId));
      return {
        ...field,
        fieldValuesOptions: field.fieldValuesOptions?.map((option) => ({ ...option, selected: selectedIds.has(option.optionId) })),
      };
    }),
  }));
}

const filters = { users: { entity: "users" }, candidates: { entity: "candidates" } };

/** Returns the company's custom fields for the form of a new person, or undefined until they are loaded. */
export function useCompanyFields(entity: keyof typeof filters, isNeeded: boolean) {
  const { list, request, status } = fields.hooks.useSelect({ autoload: isNeeded, filters: filters[entity] });
  // an earlier form may have left an empty list, which would clear the draft, so only a new response counts
  const [initialRequest] = useState(status === "success" ? request : undefined);
  const isLoaded = status === "success" && request !== initialRequest;
  return useMemo(() => (isNeeded && isLoaded ? toFieldValuesForm(list) : undefined), [isNeeded, isLoaded, list]);
}

type Values = { fieldGroups: FieldValuesFormGroup[] };

/** Adds the loaded custom fields to a form. A restored draft may already contain values, which are kept. */
export function useFilledFields<V extends Values>(methods: UseFormReturn<V, unknown, any>, fields?: FieldValuesFormGroup[]) {
  const form = methods as unknown as UseFormReturn<Values>;
  const fill = useEffectEvent(() => {
    if (!fields) return;
    const filled = fillFields(fields, form.getValues("fieldGroups") ?? []);
    setInitialValue(form, "fieldGroups", fillFields(fields, initialValues(form).fieldGroups ?? []));
    form.setValue("fieldGroups", filled, { shouldDirty: true });
  });
  useEffect(() => fill(), [fields]);
}
