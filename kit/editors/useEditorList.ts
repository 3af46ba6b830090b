import { useFieldArray, useFormContext, type FieldValues } from "react-hook-form";
import { forgetRow } from "../form/changeMarks.ts";

/**
 * What an editor needs to change a list of the form around it; `empty` is what a new entry begins with. The entries'
 * `id` tells the rows apart; the ids of records stay in the form.
 */
export function useEditorList<T extends FieldValues>(name: string, empty: T) {
  const form = useFormContext();
  const { fields, append, move, remove } = useFieldArray({ name });
  return {
    fields: fields as (T & { id: string })[],
    onAppend: () => append(empty),
    onMove: move,
    onRemove(index: number) {
      remove(index);
      forgetRow(form, name, index);
    },
  };
}
