import { useCallback, useMemo, type ReactElement, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { To } from "react-router";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import type { CardListEntry } from "../list/CardList.tsx";
import type { CommonTableColumn } from "../list/columns.ts";
import { ListPage, type ListPageProps, type PagedList } from "../list/ListPage.tsx";
import { ActionsMenu } from "../menu/ActionsMenu.tsx";
import type { ActionsMenuItem } from "../menu/types.ts";
import type { Section, SectionRecord } from "./section.ts";
import { columnTitle, listTexts } from "./translationKeys.ts";

/** `title` is a translation key suffix: "country" for "locations:pages.list.columnTitle.country". */
export type RecordColumn<T> = Omit<CommonTableColumn<T>, "title"> & { title?: string };

export type SectionListProps<T extends SectionRecord> = {
  of: Section<T>;
  records: PagedList<T>;
  /** Memoize the columns to avoid re-rendering the rows. The record's menu is added as last column. */
  columns: RecordColumn<T>[];
  /** Returns the card for phones, to which the menu is added. */
  card: (record: T) => CardListEntry;
  commandsOf: (record: T) => ActionsMenuItem[];
  url?: (record: T) => To | undefined;
  /** Filter panel. */
  filters?: ReactElement;
  /** Returns the commands of the page, one of which toggles the filters. */
  tools: (toggleFilter: () => void) => ActionsMenuItem[];
  /** Rendered before the commands. */
  switcher?: ReactNode;
  /** Navigation state for the pages of records. */
  state?: unknown;
  renderWithSidebar?: ListPageProps<T>["renderWithSidebar"];
  /** Current sorting column. Defaults to that of `records`. */
  active?: string;
  /** Replaces the sorting of `records`. */
  onSort?: (field: string) => void;
};

type Rows<T extends SectionRecord> = Pick<SectionListProps<T>, "of" | "columns" | "card" | "commandsOf">;

/** Returns columns and cards with translated titles and a menu per record. */
export function useSectionRows<T extends SectionRecord>({ of: { namespace }, columns, card, commandsOf }: Rows<T>) {
  const { t } = useTranslation(namespace);
  const menu = useCallback((record: T) => <ActionsMenu id={record.id} items={commandsOf(record)} />, [commandsOf]);
  const table = useMemo((): CommonTableColumn<T>[] => {
    const titled = columns.map((column) => ({ ...column, title: column.title && t(columnTitle(namespace, column.title)) }));
    return [...titled, { type: "action", width: "40px", noPadding: true, content: menu }];
  }, [columns, menu, t, namespace]);
  const renderCard = useCallback((record: T) => ({ statusElement: menu(record), ...card(record) }), [card, menu]);
  return { columns: table, card: renderCard };
}

/** Page with a section's list: a table, or cards on phones, with search, filters, pagination and menus. */
export function SectionList<T extends SectionRecord>(props: SectionListProps<T>) {
  const { of: section, records, url, state, filters, renderWithSidebar, tools, switcher, active, onSort } = props;
  const { namespace } = section;
  const { t } = useTranslation(namespace);
  const { timezone } = useTimezone();
  const text = listTexts(section);
  return (
    <ListPage
      title={t(text.title)}
      records={records}
      searchPlaceholder={t(text.search)}
      {...useSectionRows(props)}
      active={active}
      onSort={onSort}
      url={url}
      state={state}
      renderWithSidebar={renderWithSidebar}
      timezone={timezone}
      filter={filters && { title: t(text.filter), panel: filters }}
      tools={(toggleFilter) => (
        <>
          {switcher}
          <ActionsMenu color="white" items={tools(toggleFilter)} />
        </>
      )}
    />
  );
}
