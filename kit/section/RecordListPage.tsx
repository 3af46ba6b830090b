import { useCallback, useMemo, type ReactElement } from "react";
import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import type { CardListEntry } from "../list/CardList.tsx";
import type { CommonTableColumn } from "../list/columns.ts";
import { ListPage } from "../list/ListPage.tsx";
import { ActionsMenu } from "../menu/ActionsMenu.tsx";
import type { ActionsMenuItem } from "../menu/types.ts";
import { useRecordCommands } from "./commands.tsx";
import type { Section, SectionRecord } from "./section.ts";
import { useListTools } from "./useListTools.ts";

/** The title is the name of a text: "country" for "locations:pages.list.columnTitle.country". */
export type RecordColumn<T> = Omit<CommonTableColumn<T>, "title"> & { title?: string };

type RecordListPageProps<T extends SectionRecord> = {
  of: Section<T>;
  /** Stated outside the page, they spare the rows the work. A last column holds the record's menu. */
  columns: RecordColumn<T>[];
  /** The record on a phone, where the menu stands beside its name. */
  card: (record: T) => CardListEntry;
  /** The panel of its filters, made by `filterPanel`. */
  filters?: ReactElement;
  /** Further commands of the page, which come first. */
  tools?: ActionsMenuItem[];
  /** Further commands of a record, which stand before its deletion. */
  commands?: (record: T) => ActionsMenuItem[];
};

/** The list of a section: a table, on phones cards, with search, filters, paging and the records' menus. */
export function RecordListPage<T extends SectionRecord>(props: RecordListPageProps<T>) {
  const { of: section, columns, card, filters, tools = [], commands: more } = props;
  const { key, address, hasPage } = section;
  const { t } = useTranslation(key);
  const records = section.hooks.useList();
  const { timezone } = useTimezone();
  const commandsOf = useRecordCommands(section, { more });
  const listTools = useListTools(section, records);
  const text = (name: string) => t(`${key}:pages.list.${name}`);

  const menu = useCallback((record: T) => <ActionsMenu id={record.id} items={commandsOf(record)} />, [commandsOf]);
  const table = useMemo((): CommonTableColumn<T>[] => {
    const titled = columns.map((column) => ({ ...column, title: column.title && t(`${key}:pages.list.columnTitle.${column.title}`) }));
    return [...titled, { type: "action", width: "40px", noPadding: true, content: menu }];
  }, [columns, menu, t, key]);
  const drawCard = useCallback((record: T) => ({ statusElement: menu(record), ...card(record) }), [card, menu]);
  const urlOf = useCallback(({ id }: T) => `${address}/${id}${hasPage ? "" : "/edit"}`, [address, hasPage]);

  return (
    <ListPage
      title={text(`pageTitle.${key}`)}
      records={records}
      searchPlaceholder={text("inputPlaceholder.search")}
      columns={table}
      card={drawCard}
      url={urlOf}
      timezone={timezone}
      filter={filters && { title: text("sidePanelTitle.filter"), panel: filters }}
      tools={(toggleFilter) => <ActionsMenu color="white" items={[...tools, ...listTools(filters && toggleFilter)]} />}
    />
  );
}
