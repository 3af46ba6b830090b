import { useCallback, useRef, useSyncExternalStore } from "react";
import { useFormContext, type FieldError } from "react-hook-form";

/** Two people have changed the field at once. Nothing is wrong with it, but the form is not sent before one version is chosen. */
export const contestedType = "contested";
/** The service says that it is wrong. */
export const serverErrorType = "refused";

const watched = { errors: true, dirtyFields: true };
type FieldState = { error?: FieldError; isDirty: boolean };

function useListen(name: string) {
  const { subscribe } = useFormContext();
  return useCallback((callback: () => void) => subscribe({ name, formState: watched, callback }), [subscribe, name]);
}

/**
 * Whether a field, or anything below its path, is wrong or changed. It draws only when that becomes otherwise: the
 * library's own hook draws all fields of a list again with every row that comes or goes.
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

/** Only whether something is wrong there, for what would draw a whole list again with its first change. */
export function useIsWrong(name: string): boolean {
  const { getFieldState } = useFormContext();
  return useSyncExternalStore(useListen(name), () => !!getFieldState(name).error);
}
