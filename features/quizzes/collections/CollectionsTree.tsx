import { Suspense, useCallback, useMemo, useRef, useState } from "react";
import type { Id } from "#common/api.ts";
import { lazyNamed } from "#core/lazy.ts";
import { firstError } from "#core/requests/action.ts";
import { getErrorMessage } from "#core/requests/errors.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { LongList } from "#kit/list/LongList.tsx";
import type { RowGrip } from "#kit/list/MovableRows.tsx";
import { rowsOf, top, type TreeRow } from "#kit/tree/rows.ts";
import { moveCollection, type CollectionEntry } from "../store.ts";
import { CollectionRow, NestingDepth, type CollectionRowOptions } from "./CollectionRow.tsx";
import { levelsOf, pathTo } from "./collections.ts";
import { dropInto, getProjection, indentation } from "./projection.ts";
import type { useCollections } from "./useCollections.ts";

const MovableRows = lazyNamed(() => import("#kit/list/MovableRows.tsx"), "MovableRows");

type Row = TreeRow<CollectionEntry>;
const nameOf = ({ record }: Row) => record.title;

export type CollectionsTreeProps = CollectionRowOptions & {
  of: ReturnType<typeof useCollections>;
  selectedIds: Id[];
  /** Collections to exclude together with their children. */
  exclude?: Id[];
  /** Whether collections can be moved by dragging. */
  isDragEnabled?: boolean;
};

/** Returns the expanded collections, which include the parents of selected ones. They stay expanded when the list changes. */
function useUnfolded(list: CollectionEntry[], selectedIds: Id[]) {
  const [held, setHeld] = useState<{ of: CollectionEntry[]; ids: Id[] }>();
  let ids = held?.ids ?? [];
  if (held?.of !== list) {
    const byId = new Map(list.map((one) => [one.id, one]));
    ids = [...new Set([...ids, ...selectedIds.flatMap((id) => pathTo(byId, id).map((one) => one.id))])];
    setHeld({ of: list, ids });
  }
  const toggle = useCallback(
    (id: Id) => setHeld((now) => now && { ...now, ids: now.ids.includes(id) ? now.ids.filter((other) => other !== id) : [...now.ids, id] }),
    [],
  );
  const unfold = (id: Id) => setHeld((now) => now && { ...now, ids: [...new Set([...now.ids, id])] });
  return { expanded: ids, toggle, unfold };
}

/** The dragged collection, the row that it is over, and its horizontal offset in pixels. */
type Held = { id: Id; over?: Id; aside: number };

/** Shows collections as a tree. */
export function CollectionsTree({ of, selectedIds, exclude, isDragEnabled = false, onChoose, multi, canEdit }: CollectionsTreeProps) {
  const { list, records, load } = of;
  const { dispatch } = useAppStore();
  const { show } = useSnackbarInitiator();
  const { expanded, toggle, unfold } = useUnfolded(list, selectedIds);
  // shows a drop immediately, until the service has responded
  const [dropped, setDropped] = useState<typeof of.levels>();
  const drops = useRef(0);
  const [held, setHeld] = useState<Held>();
  const latest = useRef<Held>(undefined);
  const hold = (next?: Held) => void setHeld((latest.current = next));

  const levels = dropped ?? of.levels;
  const whole = useCallback((below?: Id) => rowsOf({ levels, records, expanded: Object.keys(records) }, below), [levels, records]);
  const movedId = held?.id;
  const rows = useMemo(
    () => rowsOf({ levels, records, exclude, expanded: expanded.filter((id) => id !== movedId) }),
    [levels, records, exclude, expanded, movedId],
  );
  /** Checks whether a row still exists: somebody else may have moved or deleted the collection. */
  const isShown = (wanted?: Id) => rows.some(({ id }) => id === wanted);
  const project = ({ id, over, aside }: Held) => (over && isShown(id) && isShown(over) ? getProjection(rows, id, over, aside) : undefined);
  const placeDepth = held && project(held)?.depth;

  async function drop(id: Id) {
    const { over } = latest.current!;
    const place = project(latest.current!);
    if (!over || !place) return;
    const { parentId } = place;
    const all = whole().map(({ record, parent }) => ({ ...record, parentId: parent === top ? null : parent }));
    const { order, ordering } = dropInto(all, id, over, parentId);
    const before = all.find((one) => one.id === id)!;
    if (ordering === before.ordering && parentId === before.parentId) return;
    // expands the new parent, so that the dropped collection stays visible and keeps the keyboard focus
    if (parentId) unfold(parentId);
    setDropped(levelsOf(order.map((one, index) => ({ ...one, ordering: index }))));
    drops.current += 1;
    await dispatch(moveCollection({ id, ordering, parent_id: parentId }))
      .unwrap()
      .catch((failure) => show({ title: before.title, message: getErrorMessage(firstError(failure)) }, "error"));
    await load();
    drops.current -= 1;
    if (drops.current === 0) setDropped(undefined);
  }

  // stays the same while dragging, so that only the rows that move render again
  const draw = useCallback(
    (row: Row, grip?: RowGrip | "copy") => (
      <CollectionRow
        key={row.id}
        {...{ grip, onChoose, multi, canEdit }}
        collection={row.record}
        depth={row.depth}
        isOpen={expanded.includes(row.id)}
        onToggle={levels[row.id] && toggle}
        isChosen={selectedIds.includes(row.id)}
        carried={grip === "copy" ? whole(row.id).length + 1 : undefined}
      />
    ),
    [expanded, levels, whole, toggle, selectedIds, onChoose, multi, canEdit],
  );
  const drawPlain = useCallback((row: Row) => draw(row), [draw]);
  const plain = <LongList list={rows} row={drawPlain} />;
  return (
    <div className="px-3 py-2">
      {isDragEnabled ? (
        <Suspense fallback={plain}>
          <NestingDepth value={placeDepth}>
            <MovableRows
              list={rows}
              nameOf={nameOf}
              row={draw}
              aside={{
                step: indentation,
                // rounds the offset to whole levels to avoid unnecessary updates
                onMove(offset: number) {
                  const aside = Math.round(offset / indentation) * indentation;
                  if (latest.current && latest.current.aside !== aside) hold({ ...latest.current, aside });
                },
              }}
              onOver={(index?: number) =>
                latest.current && hold({ ...latest.current, over: index === undefined ? undefined : rows[index]?.id })
              }
              onDragStart={(id: Id) => hold({ id, over: id, aside: 0 })}
              onMove={(id: Id) => void drop(id)}
              onDragEnd={() => hold()}
            />
          </NestingDepth>
        </Suspense>
      ) : (
        plain
      )}
    </div>
  );
}
