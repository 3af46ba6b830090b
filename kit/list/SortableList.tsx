import { Suspense, useCallback, useMemo, type ReactNode } from "react";
import { lazyNamed } from "#core/lazy.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { ListSkeletonRows } from "./ListSkeletonRows.tsx";
import { EmptyList } from "./NoDataPlaceholder.tsx";
import { LongList } from "./LongList.tsx";
import { describeMove } from "./moves.ts";
import type { RowDragProps } from "./MovableRows.tsx";
import { SortableListRow, type SortableListRowProps } from "./SortableListRow.tsx";
import { useListPhase } from "./useListPhase.ts";

export type SortableRecord = { id: string; name?: string | null; color?: string | null; ordering?: number | null };

/** Result of dropping a row. */
export type SortableListMove = {
  id: string;
  name: string;
  activeIndex: number;
  overIndex: number;
  /** Id of the record at the drop position. In a filtered list, indexes alone would be ambiguous. */
  overId: string;
  /** `ordering` of the record at the drop position, which the moved record receives. */
  ordering: number;
};

const noDelay = 0;
// If the library fails to load, the rows are displayed, but cannot be moved.
const MovableRows = lazyNamed(
  () => import("./MovableRows.tsx"),
  "MovableRows",
  noDelay,
  ({ list, renderRow }) => {
    const renderPlainRow = renderRow as (record: (typeof list)[number]) => ReactNode;
    return <LongList list={list} renderRow={(record) => renderPlainRow(record)} />;
  },
);

type SortableListProps<T extends SortableRecord> = Pick<
  SortableListRowProps<T>,
  "itemClick" | "itemUrl" | "icon" | "title" | "itemEndElement"
> & {
  list: T[];
  status?: RequestStatus;
  /** Reloads the list after an error. */
  onReload?: () => void;
  /** Whether a search or filters are active. */
  isFiltered?: boolean;
  disableFullHeight?: boolean;
  /** Whether a click opens the records. */
  canClick?: boolean;
  /** Checks whether a click opens the record although `canClick` is `false`. */
  onCanClick?: (record: T) => boolean;
  /** URL and title of the "Back" link on the page that a click opens. */
  returnTo?: string;
  returnToTitle?: string;
  /** Returns further navigation state of a record's link. */
  otherState?: (record: T) => object;
  isDraggable?: boolean;
  onDragEnd?: (move: SortableListMove) => void;
};

/** Single-column list of a dictionary. Pass stable functions to avoid re-rendering the rows. */
export function SortableList<T extends SortableRecord>(props: SortableListProps<T>) {
  const { list, status, onReload, isFiltered, disableFullHeight, canClick = true, onCanClick, isDraggable, onDragEnd } = props;
  const { itemClick, itemUrl, icon, title, itemEndElement, returnTo, returnToTitle, otherState } = props;
  const phase = useListPhase(list.length, status);
  const linkState = useMemo(() => {
    if (!returnTo && !returnToTitle && !otherState) return undefined;
    return (record: T) => ({ returnTo, returnToTitle, ...otherState?.(record) });
  }, [returnTo, returnToTitle, otherState]);

  const renderRow = useCallback(
    (record: T, dragProps?: RowDragProps | "preview") => (
      <SortableListRow
        key={record.id}
        record={record}
        canOpen={canClick || !!onCanClick?.(record)}
        {...{ itemClick, itemUrl, linkState, icon, title, itemEndElement, dragProps }}
      />
    ),
    [canClick, onCanClick, itemClick, itemUrl, linkState, icon, title, itemEndElement],
  );
  const renderPlainRow = useCallback((record: T) => renderRow(record), [renderRow]);
  function handleDrop(id: string, overIndex: number) {
    const move = describeMove(list, id, overIndex);
    if (move) onDragEnd?.(move);
  }

  return (
    <div className={`flex min-h-0 flex-col overflow-y-auto ${disableFullHeight ? "" : "flex-1"}`}>
      {phase === "waiting" && <ListSkeletonRows />}
      {(phase === "empty" || phase === "failed") && <EmptyList isFailed={phase === "failed"} isFiltered={isFiltered} onReload={onReload} />}
      {phase === "rows" &&
        (isDraggable ? (
          <Suspense fallback={<LongList list={list} renderRow={renderPlainRow} />}>
            <MovableRows list={list} nameOf={({ name }: T) => name ?? ""} renderRow={renderRow} onMove={handleDrop} />
          </Suspense>
        ) : (
          <LongList list={list} renderRow={renderPlainRow} />
        ))}
    </div>
  );
}
