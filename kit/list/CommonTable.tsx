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
import { useColumnsThatFit } from "./useColumnsThatFit.ts";
import { useFromTop } from "./useFromTop.ts";
import { useListPhase } from "./useListPhase.ts";
import { useSameValue } from "./useSameValue.ts";

export type CommonTableProps<T> = {
  list: T[];
  status?: RequestStatus;
  /** Stated outside the page, or kept from one drawing to the next, they spare the rows the work. */
  columns: CommonTableColumn<T>[];
  active?: string;
  direction?: OrderDirection;
  onSort?: (name: string) => void;
  onClickRow?: (record: T) => void;
  url?: (record: T) => To | undefined;
  /** Where the rows open what they lead to: "_blank" for a tab of its own. */
  target?: string;
  /** Says what a press on a row does. */
  rowTip?: string;
  state?: unknown;
  timezone?: string;
  /** Tells which part of all records the list is: its page, search and order. Another one begins at its top. */
  part?: string;
  /** So many rows are expected while the list loads. */
  perPage?: number;
  /** Draws a record's whole row. */
  row?: (record: T) => ReactNode;
  /** Tells rows apart where one record stands in several. */
  rowKey?: (record: T, index: number) => string;
  /** What its few columns hold goes without saying. */
  isHeadless?: boolean;
  /** Names a table whose rows need not be links: the keyboard reaches it as a whole, and scrolls it. */
  scrolledAs?: string;
  /** A search or filters are set. */
  isNarrowed?: boolean;
  onReload?: () => void;
};

/** The table of a list page. What is pressed is told; loading and sorting are the page's. */
export function CommonTable<T extends { id: string }>(props: CommonTableProps<T>) {
  const { list, status, columns, active, direction, onSort, perPage = 25, isNarrowed, onReload } = props;
  const { row, rowKey, url, target, rowTip, onClickRow, timezone, isHeadless = false, scrolledAs } = props;
  const phase = useListPhase(list.length, status);
  const state = useSameValue(props.state);
  const { ref, shown: fitting } = useColumnsThatFit(useReadable(columns));
  useFromTop(ref, props);
  // rows are drawn when there is time, and the head changes with them: no salary stands under "Age"
  const shown = useDeferredValue(fitting);

  const drawRow = useCallback(
    (item: T, index: number) => {
      const key = rowKey?.(item, index) ?? item.id;
      if (row) return <Whole key={key}>{row(item)}</Whole>;
      return (
        <CommonTableRow
          key={key}
          id={nameIdOf(key)}
          url={url?.(item)}
          columns={shown}
          {...{ item, state, target, rowTip, onClickRow, timezone }}
        />
      );
    },
    [row, rowKey, url, shown, state, target, rowTip, onClickRow, timezone],
  );
  const isEmpty = phase === "empty" || phase === "failed";

  return (
    <div
      ref={ref}
      className="flex min-h-0 flex-1 flex-col overflow-x-hidden overflow-y-auto outline-offset-[-2px]"
      {...(scrolledAs && { role: "region", "aria-label": scrolledAs, tabIndex: 0 })}
    >
      <table style={gridVariables(shown)} className="block">
        {!isHeadless && <TableHead columns={shown} {...{ active, direction, onSort }} />}
        {phase === "rows" && <LongList tag="tbody" className="block" list={list} row={drawRow} />}
        {phase === "waiting" && (
          <tbody className="block animate-pulse" aria-busy>
            <TableSkeletonRows
              rows={perPage}
              cols={shown.length}
              rowClassName={rowGrid}
              cellClassName={(col) => cellClasses(shown[col]!)}
            />
          </tbody>
        )}
      </table>
      {isEmpty && <EmptyList isFailed={phase === "failed"} isNarrowed={isNarrowed} onReload={onReload} />}
    </div>
  );
}

function useReadable<T>(columns: CommonTableColumn<T>[]) {
  const can = useCan();
  return useMemo(() => columns.filter(({ needs }) => !needs || can({ required: [...needs], compare: "some" })), [columns, can]);
}

const Whole = ({ children }: { children: ReactNode }) => children;
