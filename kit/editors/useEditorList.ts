import { useCallback, useState } from "react";
import { useFieldArray, useFormContext, type FieldValues } from "react-hook-form";
import { forgetRow } from "../form/changeMarks.ts";
import { useMergedList } from "../form/joinedLists.ts";

/**
 * What an editor needs to change a list of the form around it; `empty` is what a new entry begins with. The entries'
 * `id` tells the rows apart; the ids of records stay in the form. An entry is the same object as long as it is in the
 * list, so that other rows need not be drawn when one comes or goes: what is typed into it is in the form.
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
