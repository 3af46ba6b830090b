import { useMemo, type ReactNode } from "react";
import { MovableRows, type RowGrip } from "../list/MovableRows.tsx";

/** Entry of a form list. `id` identifies the row, not a record. */
export type EditorEntry = { id: string };

type EditorRowsProps<T> = {
  fields: T[];
  /** Renders an entry at its index in the form, which can differ from its position while dragging. */
  row: (field: T, index: number, grip?: RowGrip | "copy") => ReactNode;
  isMovable: boolean;
  onMove: (from: number, to: number) => void;
  onDragStart?: () => void;
  copyClassName?: string;
};

/** Sortable entries of an editor, by pointer and keyboard. */
export function EditorRows<T extends EditorEntry>({ fields, row, isMovable, onMove, ...drag }: EditorRowsProps<T>) {
  const places = useMemo(() => new Map(fields.map(({ id }, index) => [id, index])), [fields]);
  const placeOf = ({ id }: EditorEntry) => places.get(id) ?? 0;

  if (!isMovable) return <ul>{fields.map((field, index) => row(field, index))}</ul>;
  return (
    <MovableRows
      {...drag}
      isWhole
      list={fields}
      nameOf={(field) => String(placeOf(field) + 1)}
      row={(field, grip) => row(field, placeOf(field), grip)}
      onMove={(id, to) => {
        const from = places.get(id);
        // The entry may have been deleted while dragging. Deferred, because the form updates synchronously during the library's own update.
        if (from !== undefined && to >= 0 && to !== from) queueMicrotask(() => onMove(from, to));
      }}
    />
  );
}
