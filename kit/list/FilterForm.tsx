import { Warning16Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useMemo, type ReactNode } from "react";
import { useForm, type DefaultValues, type FieldValues, type Resolver } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { toArray } from "#core/lib/lists.ts";
import { withCompleteDates } from "../form/formResolver.ts";
import { FormWrapper } from "../form/FormWrapper.tsx";
import { useFiltersForm } from "../form/useFiltersForm.ts";

/** How many more values may be chosen, and what follows for the fields. */
export type FilterSpace<V> = {
  remain: number;
  /** For a choice of one: nothing may be added and the field holds nothing that could be exchanged. */
  isOff: (name: keyof V) => boolean;
};

type FilterFormProps<V extends FieldValues> = {
  /** The filters that are in force. */
  filters: Partial<V>;
  onChange: (filters: Partial<V>) => void;
  defaultValues: DefaultValues<V>;
  /** The rules of the fields. As long as one is broken, the filters in force stay. */
  resolver?: Resolver<V>;
  resetLabel: string;
  className?: string;
  children: (room: FilterSpace<V>) => ReactNode;
};

const acceptAll = <V extends FieldValues>(values: V) => ({ values, errors: {} });

/** The filters of a list: every change is in force at once, and all of them together hold a limited number of values. */
export function FilterForm<V extends FieldValues>(props: FilterFormProps<V>) {
  const { filters, onChange, defaultValues, resolver = acceptAll, resetLabel, className = "", children } = props;
  const { t } = useTranslation("core");
  const methods = useForm<V>({
    mode: "all",
    defaultValues,
    resolver: useMemo(() => withCompleteDates<V, unknown, V>(resolver), [resolver]),
  });
  const { state, reset, remain } = useFiltersForm({ methods, filters, defaultValues: defaultValues as Partial<V> });
  useChangeEffect(() => {
    let isLatest = true;
    void methods.trigger().then((isValid) => isValid && isLatest && onChange(state));
    return () => void (isLatest = false);
  }, [state]);

  const isOff = (name: keyof V) => remain === 0 && !toArray(filters[name]).length;
  return (
    <FormWrapper methods={methods} className={`flex flex-col gap-2 ${className}`}>
      {remain === 0 && (
        <div role="status" className="flex items-start gap-2 rounded-md bg-warning-soft px-3 py-1.5 text-text">
          <Warning16Regular className="my-0.5 flex-none text-warning" />
          {t("core:components.filters.maxFiltersReached")}
        </div>
      )}
      {children({ remain, isOff })}
      <Button type="reset" variant="outlined" color="error" size="small" onClick={reset} className="mt-2 self-end">
        {resetLabel}
      </Button>
    </FormWrapper>
  );
}
