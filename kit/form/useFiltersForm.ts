import { useMemo, useState, type SyntheticEvent } from "react";
import type { FieldValues, UseFormReturn } from "react-hook-form";
import { FILTERS_LIMIT } from "#core/constants/forms.ts";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { toArray } from "#core/lib/lists.ts";

type FiltersForm<V extends FieldValues> = {
  methods: Pick<UseFormReturn<V>, "reset" | "subscribe">;
  /** Current filters. */
  filters?: Partial<V>;
  defaultValues?: Partial<V>;
};

/** Checks for text, and for lists and objects with entries. Numbers and booleans are no filters, but state of the form itself. */
function isSelected(value: unknown) {
  if (typeof value === "string") return value !== "";
  return typeof value === "object" && value !== null && Object.keys(value).length > 0;
}

const selectedValues = <V extends FieldValues>(values: V) =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => isSelected(value))) as Partial<V>;

/** Form for filters. Returns the selected values as `state`, and as `remain` the number of values that can still be added. */
export function useFiltersForm<V extends FieldValues>({ methods, filters, defaultValues = {} }: FiltersForm<V>) {
  const [state, setState] = useState<Partial<V>>(filters ?? {});

  useMountEffect(() => {
    const stop = methods.subscribe({ formState: { values: true }, callback: ({ values }) => setState(selectedValues(values)) });
    if (filters && Object.keys(filters).length) methods.reset(filters as V);
    return stop;
  });

  const remain = useMemo(() => {
    const selectedCount = Object.values(filters ?? {}).reduce<number>((count, value) => count + toArray(value).length, 0);
    return Math.max(0, FILTERS_LIMIT - selectedCount);
  }, [filters]);

  function reset(event?: SyntheticEvent) {
    event?.preventDefault();
    methods.reset(defaultValues as V);
  }
  return { state, reset, remain };
}
