import { Suspense, useCallback, useMemo, useRef, useState } from "react";
import type { Id } from "#common/api.ts";
import { lazyNamed } from "#core/lazy.ts";
import { firstError } from "#core/requests/action.ts";
import { getErrorMessage } from "#core/requests/errors.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { LongList } from "#kit/list/LongList.tsx";
import type { RowDragProps } from "#kit/list/MovableRows.tsx";
import { rowsOf, rootKey, type TreeRow } from "#kit/tree/rows.ts";
import { moveCollection, type CollectionEntry } from "../store.ts";
import { CollectionRow, NestingDepth, type CollectionRowOptions } from "./CollectionRow.tsx";
import { levelsOf, pathTo } from "./collections.ts";
import { dropInto, getProjection, indentation } from "./projection.ts";
import type { useCollections } from "./useCollections.ts";

const MovableRows = lazyNamed(() => import("#kit/list/MovableRows.tsx"), "MovableRows");

type Row = TreeRow<CollectionEntry>;
const nameOf = ({ record }: Row) => record.title;

export type CollectionsTreeProps = CollectionRowOptions & {
  collections: ReturnType<typeof useCollections>;
  selectedIds: Id[];
  /** Collections to exclude together with their children. */
  exclude?: Id[];
  /** Whether collections can be moved by dragging. */
  isDragEnabled?: boolean;
};

/** Returns the expanded collections, which include the parents of selected ones. They stay expanded when the list changes. */
function useExpanded(list: CollectionEntry[], selectedIds: Id[]) {
  const [expansion, setExpansion] = useState<{ source: CollectionEntry[]; ids: Id[] }>();
  let ids = expansion?.ids ?? [];
  if (expansion?.source !== list) {
    const byId = new Map(list.map((one) => [one.id, one]));
    ids = [...new Set([...ids, ...selectedIds.flatMap((id) => pathTo(byId, id).map((one) => one.id))])];
    setExpansion({ source: list, ids });
  }
  const toggle = useCallback(
    (id: Id) =>
      setExpansion((now) => now && { ...now, ids: now.ids.includes(id) ? now.ids.filter((other) => other !== id) : [...now.ids, id] }),
    [],
  );
  const expand = (id: Id) => setExpansion((now) => now && { ...now, ids: [...new Set([...now.ids, id])] });
  return { expanded: ids, toggle, expand };
}

/** The dragged collection, the row that it is over, and its horizontal offset in pixels. */
type DragState = { id: Id; overId?: Id; offsetX: number };

/** Shows collections as a tree. */
export function CollectionsTree({
  collections,
  selectedIds,
  exclude,
  isDragEnabled = false,
  onSelect,
  multi,
  canEdit,
}: CollectionsTreeProps) {
  const { list, records, load } = collections;
  const { dispatch } = useAppStore();
  const { show } = useSnackbarInitiator();
  const { expanded, toggle, expand } = useExpanded(list, selectedIds);
  // shows a drop immediately, until the service has responded
  const [dropped, setDropped] = useState<typeof collections.levels>();
  const pendingDrops = useRef(0);
  const [dragState, setDragState] = useState<DragState>();
  const latestDrag = useRef<DragState>(undefined);
  const updateDragState = (next?: DragState) => void setDragState((latestDrag.current = next));

  const levels = dropped ?? collections.levels;
  const allRows = useCallback((below?: Id) => rowsOf({ levels, records, expanded: Object.keys(records) }, below), [levels, records]);
  const movedId = dragState?.id;
  const rows = useMemo(
    () => rowsOf({ levels, records, exclude, expanded: expanded.filter((id) => id !== movedId) }),
    [levels, records, exclude, expanded, movedId],
  );
  /** Checks whether a row still exists: somebody else may have moved or deleted the collection. */
  const isShown = (rowId?: Id) => rows.some(({ id }) => id === rowId);
  const project = ({ id, overId, offsetX }: DragState) =>
    overId && isShown(id) && isShown(overId) ? getProjection(rows, id, overId, offsetX) : undefined;
  const dropDepth = dragState && project(dragState)?.depth;

  async function dropCollection(id: Id) {
    const { overId } = latestDrag.current!;
    const projection = project(latestDrag.current!);
    if (!overId || !projection) return;
    const { parentId } = projection;
    const all = allRows().map(({ record, parent }) => ({ ...record, parentId: parent === rootKey ? null : parent }));
    const { order, ordering } = dropInto(all, id, overId, parentId);
    const previous = all.find((one) => one.id === id)!;
    if (ordering === previous.ordering && parentId === previous.parentId) return;
    // expands the new parent, so that the dropped collection stays visible and keeps the keyboard focus
    if (parentId) expand(parentId);
    setDropped(levelsOf(order.map((one, index) => ({ ...one, ordering: index }))));
    pendingDrops.current += 1;
    await dispatch(moveCollection({ id, ordering, parent_id: parentId }))
      .unwrap()
      .catch((failure) => show({ title: previous.title, message: getErrorMessage(firstError(failure)) }, "error"));
    await load();
    pendingDrops.current -= 1;
    if (pendingDrops.current === 0) setDropped(undefined);
  }

  // stays the same while dragging, so that only the rows that move render again
  const renderRow = useCallback(
    (row: Row, dragProps?: RowDragProps | "copy") => (
      <CollectionRow
        key={row.id}
        {...{ dragProps, onSelect, multi, canEdit }}
        collection={row.record}
        depth={row.depth}
        isOpen={expanded.includes(row.id)}
        onToggle={levels[row.id] && toggle}
        isSelected={selectedIds.includes(row.id)}
        draggedCount={dragProps === "copy" ? allRows(row.id).length + 1 : undefined}
      />
    ),
    [expanded, levels, allRows, toggle, selectedIds, onSelect, multi, canEdit],
  );
  const renderPlainRow = useCallback((row: Row) => renderRow(row), [renderRow]);
  const plain = <LongList list={rows} renderRow={renderPlainRow} />;
  return (
    <div className="px-3 py-2">
      {isDragEnabled ? (
        <Suspense fallback={plain}>
          <NestingDepth value={dropDepth}>
            <MovableRows
              list={rows}
              nameOf={nameOf}
              renderRow={renderRow}
              horizontal={{
                step: indentation,
                // rounds the offset to whole levels to avoid unnecessary updates
                onMove(offset: number) {
                  const offsetX = Math.round(offset / indentation) * indentation;
                  if (latestDrag.current && latestDrag.current.offsetX !== offsetX) updateDragState({ ...latestDrag.current, offsetX });
                },
              }}
              onOver={(index?: number) =>
                latestDrag.current && updateDragState({ ...latestDrag.current, overId: index === undefined ? undefined : rows[index]?.id })
              }
              onDragStart={(id: Id) => updateDragState({ id, overId: id, offsetX: 0 })}
              onMove={(id: Id) => void dropCollection(id)}
              onDragEnd={() => updateDragState()}
            />
          </NestingDepth>
        </Suspense>
      ) : (
        plain
      )}
    </div>
  );
}
