import { useEffect, useEffectEvent, type ReactNode } from "react";
import { useFormContext, useWatch } from "react-hook-form";

const delay = 400;

type DebouncedFieldCheckProps<V> = { name: string; checkCallback: (value: V) => unknown; children?: ReactNode };

/** Runs a debounced validation by the service, such as whether an email address is taken. */
export function DebouncedFieldCheck<V extends { length: number } = string>({ name, checkCallback, children }: DebouncedFieldCheckProps<V>) {
  const { getFieldState } = useFormContext();
  const value = useWatch({ name }) as V | undefined;
  const check = useEffectEvent((settled: V) => {
    if (!getFieldState(name).error) checkCallback(settled);
  });

  useEffect(() => {
    if (!value || value.length < 2) return;
    const timer = setTimeout(() => check(value), delay);
    return () => clearTimeout(timer);
  }, [name, value]);
  return children;
}
