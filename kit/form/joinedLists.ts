import { useEffect } from "react";
import { useFormContext, type UseFieldArrayAppend } from "react-hook-form";

type Append = UseFieldArrayAppend<any, any>;

/** The lists that are drawn in a form, by their names. */
const lists = new WeakMap<object, Map<string, Append>>();

/** Lets what a colleague adds to a list come into it while somebody writes there. */
export function useMergedList(name: string, append: Append) {
  const { control } = useFormContext();
  useEffect(() => {
    const held = lists.get(control) ?? new Map<string, Append>();
    lists.set(control, held.set(name, append));
    return () => void held.delete(name);
  }, [control, name, append]);
}

/** Adds rows at the end, which leaves all others as they are: written anew, the list would close them under whoever is in one. */
export function mergeList({ control }: { control: object }, name: string, rows: unknown[]): boolean {
  const append = lists.get(control)?.get(name);
  append?.(rows, { shouldFocus: false });
  return !!append;
}
