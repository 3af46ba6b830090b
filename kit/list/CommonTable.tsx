import { useCallback, useDeferredValue, useMemo, type ReactNode } from "react";
import type { To } from "react-router";
import type { RequestStatus } from "#core/requests/errors.ts";
import type { OrderDirection } from "#core/requests/query.ts";
import { useCan } from "#core/session/useAuth.ts";
import { cellClasses, gridVariables, rowGrid, type CommonTableColumn } from "./columns.ts";
import { nameIdOf } from "../menu/nameId.ts";
import { CommonTableRow } from "./CommonTableRow.tsx";
import { LongList } from "./LongList.tsx";
import { EmptyList } from "./NoDataPlaceholder.tsx";
import { TableHead } from "./TableHead.tsx";
import { TableSkeletonRows } from "./TableSkeletonRows.tsx";
import { useFittingColumns } from "./useFittingColumns.ts";
import { useScrollToTop } from "./useScrollToTop.ts";
import { useListPhase } from "./useListPhase.ts";
import { useStableValue } from "./useStableValue.ts";

export type CommonTableProps<T> = {
  list: T[];
  status?: RequestStatus;
  /** Memoize the columns to avoid re-rendering the rows. */
  columns: CommonTableColumn<T>[];
  /** Column that the list is sorted by. */
  active?: string;
  direction?: OrderDirection;
  onSort?: (name: string) => void;
  onClickRow?: (record: T) => void;
  url?: (record: T) => To | undefined;
  /** Target of the rows' links, such as "_blank". */
  target?: string;
  /** Tooltip of the rows. */
  rowTooltip?: string;
  /** Navigation state of the rows' links. */
  state?: unknown;
  timezone?: string;
  /** Identifies page, search and order. A change scrolls to the top. */
  scrollKey?: string;
  /** Number of placeholder rows while loading. */
  perPage?: number;
  /** Replaces the default rows. */
  renderRow?: (record: T) => ReactNode;
  /** Unique key, if a record appears several times. */
  rowKey?: (record: T, index: number) => string;
  /** Hides the column titles. */
  isHeadless?: boolean;
  /** Accessible name, which makes the table focusable for scrolling by keyboard. */
  regionLabel?: string;
  /** Whether a search or filters are active. */
  isFiltered?: boolean;
  onReload?: () => void;
};

/** Table of a list page. Loading and sorting are controlled by the page. */
export function CommonTable<T extends { id: string }>(props: CommonTableProps<T>) {
  const { list, status, columns, active, direction, onSort, perPage = 25, isFiltered, onReload } = props;
  const { renderRow, rowKey, url, target, rowTooltip, onClickRow, timezone, isHeadless = false, regionLabel } = props;
  const phase = useListPhase(list.length, status);
  const state = useStableValue(props.state);
  const { ref, fitting: fittingColumns } = useFittingColumns(useReadableColumns(columns));
  useScrollToTop(ref, props);
  // Deferred together with the rows, so that titles and cells always match.
  const visibleColumns = useDeferredValue(fittingColumns);

  const renderItem = useCallback(
    (item: T, index: number) => {
      const key = rowKey?.(item, index) ?? item.id;
      if (renderRow) return <KeyedRow key={key}>{renderRow(item)}</KeyedRow>;
      return (
        <CommonTableRow
          key={key}
          id={nameIdOf(key)}
          url={url?.(item)}
          columns={visibleColumns}
          {...{ item, state, target, rowTooltip, onClickRow, timezone }}
        />
      );
    },
    [renderRow, rowKey, url, visibleColumns, state, target, rowTooltip, onClickRow, timezone],
  );
  const isEmpty = phase === "empty" || phase === "failed";

  return (
    <div
      ref={ref}
      className="flex min-h-0 flex-1 flex-col overflow-x-hidden overflow-y-auto outline-offset-[-2px]"
      {...(regionLabel && { role: "region", "aria-label": regionLabel, tabIndex: 0 })}
    >
      <table style={gridVariables(visibleColumns)} className="block">
        {!isHeadless && <TableHead columns={visibleColumns} {...{ active, direction, onSort }} />}
        {phase === "rows" && <LongList tag="tbody" className="block" list={list} renderRow={renderItem} />}
        {phase === "waiting" && (
          <tbody className="block animate-pulse" aria-busy>
            <TableSkeletonRows
              rows={perPage}
              cols={visibleColumns.length}
              rowClassName={rowGrid}
              cellClassName={(col) => cellClasses(visibleColumns[col]!)}
            />
          </tbody>
        )}
      </table>
      {isEmpty && <EmptyList isFailed={phase === "failed"} isFiltered={isFiltered} onReload={onReload} />}
    </div>
  );
}

function useReadableColumns<T>(columns: CommonTableColumn<T>[]) {
  const can = useCan();
  return useMemo(() => columns.filter(({ needs }) => !needs || can({ required: [...needs], compare: "some" })), [columns, can]);
}

const KeyedRow = ({ children }: { children: ReactNode }) => children;
