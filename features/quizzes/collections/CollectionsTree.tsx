import { Suspense, useCallback, useMemo, useRef, useState } from "react";
import type { Id } from "#common/api.ts";
import { lazyNamed } from "#core/lazy.ts";
import { firstError } from "#core/requests/action.ts";
import { getErrorMessage } from "#core/requests/errors.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { LongList } from "#kit/list/LongList.tsx";
import type { RowDragProps } from "#kit/list/MovableRows.tsx";
import { toggle as toggleId } from "#kit/select/dialog/selection.ts";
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

/** Returns the ids of the expanded collections. Whenever the list is loaded, the selected ones and their parents are expanded too. */
function useExpanded(list: CollectionEntry[], selectedIds: Id[]) {
  const [expansion, setExpansion] = useState<{ list: CollectionEntry[]; ids: Id[] }>();
  let ids = expansion?.ids ?? [];
  if (expansion?.list !== list) {
    const byId = new Map(list.map((one) => [one.id, one]));
    ids = [...new Set([...ids, ...selectedIds.flatMap((id) => pathTo(byId, id).map((one) => one.id))])];
    setExpansion({ list, ids });
  }
  const toggle = useCallback((id: Id) => setExpansion((current) => current && { ...current, ids: toggleId(current.ids, id) }), []);
  const expand = (id: Id) => setExpansion((current) => current && { ...current, ids: [...new Set([...current.ids, id])] });
  return { expanded: ids, toggle, expand };
}

type CollectionMove = {
  id: Id;
  title: string;
  /** All collections in their new order. */
  order: CollectionEntry[];
  /** New position among the collections with the same parent. */
  ordering: number;
  parentId: Id | null;
};

/**
 * Returns the ids of the collections below each parent (`levels`), and a function that moves a collection. `levels` changes immediately,
 * before the service responds.
 */
function useMove({ levels, load }: Pick<CollectionsTreeProps["collections"], "levels" | "load">) {
  const { dispatch } = useAppStore();
  const { show } = useSnackbarInitiator();
  const [movedLevels, setMovedLevels] = useState<typeof levels>();
  const pendingMoves = useRef(0);
  async function move({ id, title, order, ordering, parentId }: CollectionMove) {
    setMovedLevels(levelsOf(order.map((one, index) => ({ ...one, ordering: index }))));
    pendingMoves.current += 1;
    await dispatch(moveCollection({ id, ordering, parent_id: parentId }))
      .unwrap()
      .catch((failure) => show({ title, message: getErrorMessage(firstError(failure)) }, "error"));
    await load();
    pendingMoves.current -= 1;
    if (pendingMoves.current === 0) setMovedLevels(undefined);
  }
  return { levels: movedLevels ?? levels, move };
}

/** Returns the rows of all collections, or of those below one, as if every collection was expanded. */
const allRows = ({ levels, records }: Pick<CollectionsTreeProps["collections"], "levels" | "records">, below?: Id) =>
  rowsOf({ levels, records, expanded: Object.keys(records) }, below);

/** The dragged collection, the row under the pointer, and the horizontal offset in pixels. */
type DragState = { id: Id; overId?: Id; offsetX: number };
type DragOptions = Pick<CollectionsTreeProps["collections"], "levels" | "records"> & {
  exclude: Id[] | undefined;
  expanded: Id[];
  expand: (id: Id) => void;
  move: (change: CollectionMove) => Promise<void>;
};

/** Returns the visible rows, the level at which a dragged collection would be dropped, and the handlers for dragging. */
function useDraggableRows({ levels, records, exclude, expanded, expand, move }: DragOptions) {
  const [dragState, setDragState] = useState<DragState>();
  const latestDrag = useRef<DragState>(undefined);
  const updateDragState = (next?: DragState) => void setDragState((latestDrag.current = next));

  // the dragged collection is collapsed, since those below it move with it
  const draggedId = dragState?.id;
  const rows = useMemo(
    () => rowsOf({ levels, records, exclude, expanded: expanded.filter((id) => id !== draggedId) }),
    [levels, records, exclude, expanded, draggedId],
  );
  /** Checks whether a row is still there: a colleague may have moved or deleted the collection during the drag. */
  const isShown = (rowId?: Id) => rows.some(({ id }) => id === rowId);
  /** Returns the level and the parent that the dragged collection would get if it was dropped now. */
  const project = ({ id, overId, offsetX }: DragState) =>
    overId && isShown(id) && isShown(overId) ? getProjection(rows, id, overId, offsetX) : undefined;

  async function dropCollection(id: Id) {
    const { overId } = latestDrag.current!;
    const projection = project(latestDrag.current!);
    if (!overId || !projection) return;
    const { parentId } = projection;
    const all = allRows({ levels, records }).map(({ record, parent }) => ({ ...record, parentId: parent === rootKey ? null : parent }));
    const { order, ordering } = dropInto(all, id, overId, parentId);
    const previous = all.find((one) => one.id === id)!;
    if (ordering === previous.ordering && parentId === previous.parentId) return;
    // expands the new parent, so that the dropped collection stays visible and keeps the keyboard focus
    if (parentId) expand(parentId);
    await move({ id, title: previous.title, order, ordering, parentId });
  }
  const dragHandlers = {
    horizontal: {
      step: indentation,
      // rounds the offset to whole levels to avoid unnecessary updates
      onMove(offset: number) {
        const offsetX = Math.round(offset / indentation) * indentation;
        if (latestDrag.current && latestDrag.current.offsetX !== offsetX) updateDragState({ ...latestDrag.current, offsetX });
      },
    },
    onOver: (index?: number) =>
      latestDrag.current && updateDragState({ ...latestDrag.current, overId: index === undefined ? undefined : rows[index]?.id }),
    onDragStart: (id: Id) => updateDragState({ id, overId: id, offsetX: 0 }),
    onMove: (id: Id) => void dropCollection(id),
    onDragEnd: () => updateDragState(),
  };
  return { rows, dropDepth: dragState && project(dragState)?.depth, dragHandlers };
}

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
  const { list, records } = collections;
  const { expanded, toggle, expand } = useExpanded(list, selectedIds);
  const { levels, move } = useMove(collections);
  const { rows, dropDepth, dragHandlers } = useDraggableRows({ levels, records, exclude, expanded, expand, move });

  // stays the same while dragging, so that only the rows that move render again
  const renderRow = useCallback(
    (row: Row, dragProps?: RowDragProps | "preview") => (
      <CollectionRow
        key={row.id}
        {...{ dragProps, onSelect, multi, canEdit }}
        collection={row.record}
        depth={row.depth}
        isOpen={expanded.includes(row.id)}
        onToggle={levels[row.id] && toggle}
        isSelected={selectedIds.includes(row.id)}
        draggedCount={dragProps === "preview" ? allRows({ levels, records }, row.id).length + 1 : undefined}
      />
    ),
    [expanded, levels, records, toggle, selectedIds, onSelect, multi, canEdit],
  );
  const renderPlainRow = useCallback((row: Row) => renderRow(row), [renderRow]);
  const plainList = <LongList list={rows} renderRow={renderPlainRow} />;
  return (
    <div className="px-3 py-2">
      {isDragEnabled ? (
        <Suspense fallback={plainList}>
          <NestingDepth value={dropDepth}>
            <MovableRows list={rows} nameOf={nameOf} renderRow={renderRow} {...dragHandlers} />
          </NestingDepth>
        </Suspense>
      ) : (
        plainList
      )}
    </div>
  );
}
