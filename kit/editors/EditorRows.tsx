import { useMemo, type ReactNode } from "react";
import { MovableRows, type RowGrip } from "../list/MovableRows.tsx";

/** An entry as the caller's form list gives it: `id` tells the rows apart and is no record's. */
export type EditorEntry = { id: string };

type EditorRowsProps<T> = {
  fields: T[];
  /** Draws an entry at its place in the form; during a drag it may stand elsewhere. */
  row: (field: T, index: number, grip?: RowGrip | "copy") => ReactNode;
  isMovable: boolean;
  onMove: (from: number, to: number) => void;
  onDragStart?: () => void;
  copyClassName?: string;
};

/** The entries of a list that is edited in place, which can be dragged into another order by pointer and keyboard. */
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
        // The entry may have been deleted while it was held. The toolkit draws at its leisure, a form changes at once.
        if (from !== undefined && to >= 0 && to !== from) queueMicrotask(() => onMove(from, to));
      }}
    />
  );
}
