import { useCallback, useState } from "react";
import { useFieldArray, useFormContext, type FieldValues } from "react-hook-form";
import { forgetRow } from "../form/changeMarks.ts";
import { useMergedList } from "../form/joinedLists.ts";

/**
 * Returns the operations on a form list; `empty` contains the values of new entries. The entries' `id` identifies rows, while ids of
 * records stay in the form. Entries keep their identity until removed, so that other rows do not re-render; typed values are only in the
 * form.
 */
export function useEditorList<T extends FieldValues>(name: string, empty: T) {
  const { control, resetDefaultValues } = useFormContext();
  const { fields, append, move, remove } = useFieldArray({ name });
  useMergedList(name, append);
  const onRemove = useCallback(
    (index: number) => {
      remove(index);
      forgetRow({ control, resetDefaultValues }, name, index);
    },
    [control, resetDefaultValues, name, remove],
  );
  const [held] = useState(() => new Map<string, T & { id: string }>());
  for (const entry of fields as (T & { id: string })[]) if (!held.has(entry.id)) held.set(entry.id, entry);
  return { name, fields: fields.map(({ id }) => held.get(id)!), onAppend: () => append(empty), append, onMove: move, onRemove };
}
