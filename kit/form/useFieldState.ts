import { useCallback, useRef, useSyncExternalStore } from "react";
import { useFormContext, type FieldError } from "react-hook-form";

/** Error type of a conflict between two users. The value is valid, but a version has to be selected before submitting. */
export const conflictErrorType = "contested";
/** Error type of errors returned by the service. */
export const serverErrorType = "refused";

const watched = { errors: true, dirtyFields: true };
type FieldState = { error?: FieldError; isDirty: boolean };

function useSubscribe(name: string) {
  const { subscribe } = useFormContext();
  return useCallback((callback: () => void) => subscribe({ name, formState: watched, callback }), [subscribe, name]);
}

/**
 * Returns the error and dirty state of a field, or of the fields below its path. Re-renders only when they change, unlike the library's hook,
 * which re-renders all fields of a list with each added or removed row.
 */
export function useFieldState(name: string): FieldState {
  const { getFieldState } = useFormContext();
  const cached = useRef<FieldState>({ isDirty: false });
  return useSyncExternalStore(useSubscribe(name), () => {
    const { error, isDirty } = getFieldState(name);
    if (error !== cached.current.error || isDirty !== cached.current.isDirty) cached.current = { error, isDirty };
    return cached.current;
  });
}

/** Returns only whether there is an error, for components that would re-render a whole list. */
export function useHasError(name: string): boolean {
  const { getFieldState } = useFormContext();
  return useSyncExternalStore(useSubscribe(name), () => !!getFieldState(name).error);
}
