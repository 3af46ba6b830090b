import { useEffect } from "react";
import { useFormContext, type UseFieldArrayAppend } from "react-hook-form";

type Append = UseFieldArrayAppend<any, any>;

/** Mounted lists of each form by name. */
const lists = new WeakMap<object, Map<string, Append>>();

/** Registers a list, so that rows added by other users can be appended while it is edited. */
export function useMergedList(name: string, append: Append) {
  const { control } = useFormContext();
  useEffect(() => {
    const formLists = lists.get(control) ?? new Map<string, Append>();
    lists.set(control, formLists.set(name, append));
    return () => void formLists.delete(name);
  }, [control, name, append]);
}

/**
 * Appends rows without replacing the list, which would close the entries that are being edited. Returns false if the list is not mounted.
 */
export function appendRows({ control }: { control: object }, name: string, rows: unknown[]): boolean {
  const append = lists.get(control)?.get(name);
  append?.(rows, { shouldFocus: false });
  return !!append;
}
