import { useCallback, useState } from "react";
import { useFieldArray, useFormContext, type FieldValues } from "react-hook-form";
import { trackRemovedRow } from "../form/dirtyState.ts";
import { useMergedList } from "../form/mergedLists.ts";

/**
 * Returns the entries of a form list, and the functions that change the list. `empty` contains the values of new entries.
 *
 * Entries keep their initial values, so that only edited rows re-render. Read current values from the form. An entry's `id` identifies its
 * row; the id of a record is in the form, too.
 */
export function useEditorList<T extends FieldValues>(name: string, empty: T) {
  const { control, resetDefaultValues } = useFormContext();
  const { fields, append, move, remove } = useFieldArray({ name });
  useMergedList(name, append);
  const onRemove = useCallback(
    (index: number) => {
      remove(index);
      trackRemovedRow({ control, resetDefaultValues }, name, index);
    },
    [control, resetDefaultValues, name, remove],
  );
  const [cachedEntries] = useState(() => new Map<string, T & { id: string }>());
  for (const entry of fields as (T & { id: string })[]) if (!cachedEntries.has(entry.id)) cachedEntries.set(entry.id, entry);
  return { name, fields: fields.map(({ id }) => cachedEntries.get(id)!), onAppend: () => append(empty), append, onMove: move, onRemove };
}
