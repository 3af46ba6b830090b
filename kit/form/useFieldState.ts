import { useCallback, useRef, useSyncExternalStore } from "react";
import { useFormContext, type FieldError } from "react-hook-form";

/** Two people have changed the field at once. Nothing is wrong with it, but the form is not sent before one version is chosen. */
export const contestedType = "contested";
/** The service says that it is wrong. */
export const refusedType = "refused";

const watched = { errors: true, dirtyFields: true };
type FieldState = { error?: FieldError; isDirty: boolean };

/**
 * Whether a field, or anything below its path, is wrong or changed. It draws only when that becomes otherwise: the
 * library's own hook draws all fields of a list again with every row that comes or goes.
 */
export function useFieldState(name: string): FieldState {
  const { subscribe, getFieldState } = useFormContext();
  const held = useRef<FieldState>({ isDirty: false });
  const listen = useCallback((callback: () => void) => subscribe({ name, formState: watched, callback }), [subscribe, name]);
  return useSyncExternalStore(listen, () => {
    const { error, isDirty } = getFieldState(name);
    if (error !== held.current.error || isDirty !== held.current.isDirty) held.current = { error, isDirty };
    return held.current;
  });
}
