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
import { columnTitle, listTexts } from "./words.ts";

/** The title is the name of a text: "country" for "locations:pages.list.columnTitle.country". */
export type RecordColumn<T> = Omit<CommonTableColumn<T>, "title"> & { title?: string };

export type SectionListProps<T extends SectionRecord> = {
  of: Section<T>;
  records: PagedList<T>;
  /** Stated outside the page or kept, they spare the rows the work. A last column holds the record's menu. */
  columns: RecordColumn<T>[];
  /** The record on a phone, where the menu stands beside its name. */
  card: (record: T) => CardListEntry;
  commandsOf: (record: T) => ActionsMenuItem[];
  url?: (record: T) => To | undefined;
  /** The panel of its filters. */
  filters?: ReactElement;
  /** The commands of the page; one of them opens the filters. */
  tools: (toggleFilter: () => void) => ActionsMenuItem[];
  /** Stands before them. */
  switcher?: ReactNode;
  /** What the pages of the records are told of the way there. */
  state?: unknown;
  beside?: ListPageProps<T>["beside"];
  /** The column by which the list is sorted, and what happens when another is chosen. */
  active?: string;
  onSort?: (field: string) => void;
};

type Rows<T extends SectionRecord> = Pick<SectionListProps<T>, "of" | "columns" | "card" | "commandsOf">;

/** The columns and cards of a section's records as the kit draws them: with titles in the section's words, and a menu for each record. */
export function useSectionRows<T extends SectionRecord>({ of: { words }, columns, card, commandsOf }: Rows<T>) {
  const { t } = useTranslation(words);
  const menu = useCallback((record: T) => <ActionsMenu id={record.id} items={commandsOf(record)} />, [commandsOf]);
  const table = useMemo((): CommonTableColumn<T>[] => {
    const titled = columns.map((column) => ({ ...column, title: column.title && t(columnTitle(words, column.title)) }));
    return [...titled, { type: "action", width: "40px", noPadding: true, content: menu }];
  }, [columns, menu, t, words]);
  const drawCard = useCallback((record: T) => ({ statusElement: menu(record), ...card(record) }), [card, menu]);
  return { columns: table, card: drawCard };
}

/** The page of a section's list, in the section's words: a table, on phones cards, with search, filters, paging and menus. */
export function SectionList<T extends SectionRecord>(props: SectionListProps<T>) {
  const { of: section, records, url, state, filters, beside, tools, switcher, active, onSort } = props;
  const { words } = section;
  const { t } = useTranslation(words);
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
      beside={beside}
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
