/*
 * Renders a feature's paginated list from one `records` object, which carries both the data and
 * the callbacks that change it. `ListPage` passes the frame's props to `ListFrame`, places
 * `Paging` below, and hands the remaining props to `PagedRows`, which draws a table or, on phones,
 * cards. Sorting, paging and reloading call functions of `records`, and the result arrives as new
 * `records` from the caller, because no list state is kept here.
 */
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useRef, type ComponentProps, type ReactNode } from "react";
import type { To } from "react-router";
import type { RequestStatus } from "#core/requests/errors.ts";
import { hasFilters, type OrderDirection } from "#core/requests/query.ts";
import type { PageWidth } from "../page/PageContainer.tsx";
import { CardList, type CardListEntry } from "./CardList.tsx";
import type { CommonTableColumn } from "./columns.ts";
import { CommonTable, type CommonTableProps } from "./CommonTable.tsx";
import { ListFrame } from "./ListFrame.tsx";
import { TablePagination } from "./TablePagination.tsx";
import { useScrollToTop } from "./useScrollToTop.ts";

/** Result of a feature's list hook. */
export type PagedList<T> = {
  list: T[];
  status: RequestStatus;
  /**
   * Has to count the records of all pages, not just those in `list`: the frame's count and the
   * pagination both read it.
   */
  total: number;
  page: number;
  perPage: number;
  search: string;
  filters: Record<string, unknown>;
  orderBy: string;
  orderDir: OrderDirection;
  load: () => unknown;
  updateSearch: (search: string) => void;
  /**
   * Receives only the field, so the implementation has to decide the direction itself, such as
   * when the same field is chosen again.
   */
  updateOrder: (order: { field: string }) => void;
  changePage: (page: number) => void;
  changeRowsPerPage: (perPage: number) => void;
};

export type ListPageProps<T> = Pick<CommonTableProps<T>, "active" | "onSort" | "state" | "timezone" | "onClickRow"> & {
  title: string;
  records: PagedList<T>;
  searchPlaceholder?: string;
  columns: CommonTableColumn<T>[];
  /** Card for phones. */
  card: (record: T) => CardListEntry;
  url?: (record: T) => To | undefined;
  /** Unique key, if a record appears several times. */
  keyOf?: (record: T, index: number) => string;
  /** Filter panel with its title. */
  filter?: { title: string; panel: ReactNode };
  /** Returns the commands next to the title, one of which toggles the filters. */
  tools?: (toggleFilter: () => void) => ReactNode;
  subtitle?: ReactNode;
  maxWidth?: PageWidth;
} & Pick<ComponentProps<typeof ListFrame>, "renderWithSidebar">;

/**
 * `ListPage` forwards whatever it does not destructure. A new row prop therefore has to be listed
 * here and read in `PagedRows` to have an effect.
 */
type PagedRowsProps<T> = Pick<
  ListPageProps<T>,
  "records" | "columns" | "card" | "url" | "keyOf" | "active" | "onSort" | "state" | "timezone" | "onClickRow"
>;

/** Paginated records: a table, or cards on phones. */
export function PagedRows<T extends { id: string }>(props: PagedRowsProps<T>) {
  const { records, columns, card, url, keyOf, state, timezone, onClickRow } = props;
  // Without `active` and `onSort`, sorting is wired to `records`. A caller that sorts differently
  // should pass both, so that the highlighted column matches the order.
  const { active = records.orderBy, onSort = (field) => records.updateOrder({ field }) } = props;
  const { list, status, page, perPage, search, filters, orderBy, orderDir } = records;
  // A string compares by value, so a new `filters` object with the same contents gives the same
  // key. Going from page 1 to 2 changes it.
  const scrollKey = JSON.stringify([page, perPage, search, filters, orderBy, orderDir]);
  const cards = useRef<HTMLDivElement>(null);
  // The ref is attached only to the cards. The table receives `scrollKey` as a prop instead.
  useScrollToTop(cards, { list, status, scrollKey });
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const shared = { list, status, url, state, isFiltered: !!search || hasFilters(filters), onReload: records.load };
  return isPhone ? (
    <div ref={cards} className="min-h-0 flex-1 overflow-y-auto">
      <CardList {...shared} configurator={card} cardKey={keyOf} />
    </div>
  ) : (
    <CommonTable
      {...shared}
      {...{ columns, active, onSort, timezone, onClickRow, scrollKey, perPage }}
      direction={orderDir}
      rowKey={keyOf}
    />
  );
}

/** Pagination. Not rendered after the first load has failed, because the total is unknown. */
export const Paging = ({ records }: { records: Omit<PagedList<never>, "list"> & { list: unknown[] } }) =>
  (records.status !== "error" || records.list.length > 0) && (
    <TablePagination
      count={records.total}
      page={records.page}
      rowsPerPage={records.perPage}
      onPageChange={records.changePage}
      onRowsPerPageChange={records.changeRowsPerPage}
    />
  );

/** Page with a paginated list, search and filters. */
export function ListPage<T extends { id: string }>(props: ListPageProps<T>) {
  const { title, records, searchPlaceholder, filter, tools, subtitle, maxWidth, renderWithSidebar, ...rows } = props;
  // Has to be the same breakpoint as in `PagedRows`, otherwise the frame would be transparent
  // around a table or opaque around cards.
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  return (
    <ListFrame
      {...{ title, subtitle, records, searchPlaceholder, filter, tools, maxWidth, renderWithSidebar }}
      count={records.total}
      isTransparent={isPhone}
      bottom={<Paging records={records} />}
    >
      <PagedRows {...rows} records={records} />
    </ListFrame>
  );
}
