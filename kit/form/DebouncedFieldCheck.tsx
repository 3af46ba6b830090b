import { useEffect, useEffectEvent, type ReactNode } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { serverErrorType } from "./useFieldState.ts";

/** Debounce in milliseconds. */
const delay = 400;
const minLength = 2;

type DebouncedFieldCheckProps<V> = { name: string; checkCallback: (value: V) => unknown; children?: ReactNode };

/**
 * Runs a debounced validation by the service, such as whether an email address is taken. Invalid values are not sent. A value that the service
 * has refused is, since the check can tell more about the reason.
 */
export function DebouncedFieldCheck<V extends { length: number } = string>({ name, checkCallback, children }: DebouncedFieldCheckProps<V>) {
  const { getFieldState } = useFormContext();
  const value = useWatch({ name }) as V | undefined;
  const check = useEffectEvent((checkedValue: V) => {
    const { error } = getFieldState(name);
    if (!error || error.type === serverErrorType) checkCallback(checkedValue);
  });

  useEffect(() => {
    if (!value || value.length < minLength) return;
    const timer = setTimeout(() => check(value), delay);
    return () => clearTimeout(timer);
  }, [name, value]);
  return children;
}
