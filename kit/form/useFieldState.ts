import { useCallback, useRef, useSyncExternalStore } from "react";
import { useFormContext, type FieldError } from "react-hook-form";

/** Error type of a conflict between two users. The value is valid, but a version has to be selected before submitting. */
export const contestedType = "contested";
/** Error type of errors returned by the service. */
export const serverErrorType = "refused";

const watched = { errors: true, dirtyFields: true };
type FieldState = { error?: FieldError; isDirty: boolean };

function useListen(name: string) {
  const { subscribe } = useFormContext();
  return useCallback((callback: () => void) => subscribe({ name, formState: watched, callback }), [subscribe, name]);
}

/**
 * Returns whether a field, or one below its path, is invalid or dirty. Re-renders only when that changes, unlike the library's hook, which
 * re-renders all fields of a list with each added or removed row.
 */
export function useFieldState(name: string): FieldState {
  const { getFieldState } = useFormContext();
  const held = useRef<FieldState>({ isDirty: false });
  return useSyncExternalStore(useListen(name), () => {
    const { error, isDirty } = getFieldState(name);
    if (error !== held.current.error || isDirty !== held.current.isDirty) held.current = { error, isDirty };
    return held.current;
  });
}

/** Returns only whether there is an error, for components that would re-render a whole list. */
export function useIsWrong(name: string): boolean {
  const { getFieldState } = useFormContext();
  return useSyncExternalStore(useListen(name), () => !!getFieldState(name).error);
}
