import { useMemo, type ReactNode } from "react";
import { MovableRows, type RowDragProps } from "../list/MovableRows.tsx";

/** Entry of a form list. `id` identifies the row, not a record. */
export type EditorEntry = { id: string };

type EditorRowsProps<T> = {
  fields: T[];
  /**
   * Renders an entry, or with "preview" the copy of it that follows the pointer. `index` is the entry's index in the form, which can differ from its
   * position while dragging.
   */
  renderRow: (field: T, index: number, dragProps?: RowDragProps | "preview") => ReactNode;
  isMovable: boolean;
  onMove: (from: number, to: number) => void;
  onDragStart?: () => void;
  copyClassName?: string;
};

/** Sortable entries of an editor, by pointer and keyboard. */
export function EditorRows<T extends EditorEntry>({ fields, renderRow, isMovable, onMove, ...drag }: EditorRowsProps<T>) {
  const indexes = useMemo(() => new Map(fields.map(({ id }, index) => [id, index])), [fields]);
  const indexOfField = ({ id }: EditorEntry) => indexes.get(id) ?? 0;

  if (!isMovable) return <ul>{fields.map((field, index) => renderRow(field, index))}</ul>;
  return (
    <MovableRows
      {...drag}
      rendersAll
      list={fields}
      nameOf={(field) => String(indexOfField(field) + 1)}
      renderRow={(field, dragProps) => renderRow(field, indexOfField(field), dragProps)}
      onMove={(id, to) => {
        const from = indexes.get(id);
        const isDeletedMeanwhile = from === undefined;
        if (isDeletedMeanwhile || to < 0 || to === from) return;
        // Deferred, because the form updates synchronously, which must not happen during the update of the drag and drop library.
        queueMicrotask(() => onMove(from, to));
      }}
    />
  );
}
