import { Warning16Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useMemo, type ReactNode } from "react";
import { useForm, type DefaultValues, type FieldValues, type Resolver } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { toArray } from "#core/lib/lists.ts";
import { withCompleteDates } from "../form/formResolver.ts";
import { FormWrapper } from "../form/FormWrapper.tsx";
import { useFiltersForm } from "../form/useFiltersForm.ts";

/** State of the limit for the total number of filter values. */
export type FilterCapacity<V> = {
  /** Number of values that can still be added. */
  remain: number;
  /** Returns whether a field is disabled, because it is empty and no value can be added. */
  isDisabled: (name: keyof V) => boolean;
};

type FilterFormProps<V extends FieldValues> = {
  /** Current filters. */
  filters: Partial<V>;
  onChange: (filters: Partial<V>) => void;
  defaultValues: DefaultValues<V>;
  /** Validation rules. Invalid values do not change the current filters. */
  resolver?: Resolver<V>;
  resetLabel: string;
  className?: string;
  children: (capacity: FilterCapacity<V>) => ReactNode;
};

const acceptAll = <V extends FieldValues>(values: V) => ({ values, errors: {} });

/** Filters of a list. Each change applies immediately; the total number of values is limited. */
export function FilterForm<V extends FieldValues>(props: FilterFormProps<V>) {
  const { filters, onChange, defaultValues, resolver = acceptAll, resetLabel, className = "", children } = props;
  const { t } = useTranslation("core");
  const methods = useForm<V>({
    mode: "all",
    defaultValues,
    resolver: useMemo(() => withCompleteDates<V, unknown, V>(resolver), [resolver]),
  });
  const { state, reset, remain } = useFiltersForm({ methods, filters, defaultValues: defaultValues as Partial<V> });
  useEffectOn(() => {
    let isLatest = true;
    void methods.trigger().then((isValid) => isValid && isLatest && onChange(state));
    return () => void (isLatest = false);
  }, [state]);

  const isDisabled = (name: keyof V) => remain === 0 && !toArray(filters[name]).length;
  return (
    <FormWrapper methods={methods} className={`flex flex-col gap-2 ${className}`}>
      {remain === 0 && (
        <div role="status" className="flex items-start gap-2 rounded-md bg-warning-soft px-3 py-1.5 text-text">
          <Warning16Regular className="my-0.5 flex-none text-warning" />
          {t("core:components.filters.maxFiltersReached")}
        </div>
      )}
      {children({ remain, isDisabled })}
      <Button type="reset" variant="outlined" color="error" size="small" onClick={reset} className="mt-2 self-end">
        {resetLabel}
      </Button>
    </FormWrapper>
  );
}
