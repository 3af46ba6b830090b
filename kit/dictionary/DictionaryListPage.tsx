import { useCallback, type ReactNode, type ReactElement } from "react";
import { useTranslation } from "react-i18next";
import { ListFrame } from "../list/ListFrame.tsx";
import { SortableList } from "../list/SortableList.tsx";
import { SortingControl } from "../list/SortingControl.tsx";
import { ActionsMenu } from "../menu/ActionsMenu.tsx";
import type { ActionsMenuItem } from "../menu/types.ts";
import { useRecordCommands, useRecordPermissions } from "../section/commands.tsx";
import type { Section } from "../section/section.ts";
import { useListTools } from "../section/useListTools.ts";
import { listTexts, orderTexts } from "../section/words.ts";
import { NoteMark } from "./NoteMark.tsx";
import { useOwnOrder, type DictionaryEntry } from "./useOwnOrder.tsx";

type DictionaryListPageProps<T extends DictionaryEntry> = {
  of: Section<T>;
  /** Content of the name, and content before it. */
  title?: (record: T) => ReactNode;
  icon?: (record: T) => ReactNode;
  /** Content before the note and after it. */
  rowStart?: (record: T) => ReactNode;
  rowEnd?: (record: T) => ReactNode;
  /** Further commands of the page, placed first. */
  tools?: ActionsMenuItem[];
  /** Further commands of a record, placed before "Delete". */
  commands?: (record: T) => ActionsMenuItem[];
  /** Filter panel created by `filterPanel`. */
  filters?: ReactElement;
};

/** Page with all records of a dictionary. Pass stable functions to avoid re-rendering the rows. */
export function DictionaryListPage<T extends DictionaryEntry>(props: DictionaryListPageProps<T>) {
  const { of: section, title, icon, rowStart, rowEnd, tools = [], commands: more, filters } = props;
  const { words, address, hooks, isDragged, sorting = ["name", "created_at", "updated_at"] } = section;
  const { t } = useTranslation(words);
  const text = { ...listTexts(section), ...orderTexts(section) };
  const records = hooks.useList();
  const order = useOwnOrder(section, records);
  const isAllowed = useRecordPermissions(section);
  const commandsOf = useRecordCommands(section, { more });
  const listTools = useListTools(section, records);
  const canOpen = useCallback((record: T) => isAllowed("edit", record), [isAllowed]);
  const urlOf = useCallback(({ id }: T) => `${address}/${id}/edit`, [address]);

  const end = useCallback(
    (record: T) => (
      <>
        {rowStart?.(record)}
        {/* Keeps the columns aligned in rows without a note. */}
        <span className={`flex ${rowStart ? "w-4" : "empty:hidden"}`}>
          <NoteMark note={record.note} />
        </span>
        {rowEnd?.(record)}
        <ActionsMenu id={record.id} items={commandsOf(record)} />
      </>
    ),
    [commandsOf, rowStart, rowEnd],
  );
  return (
    <ListFrame
      title={t(text.title)}
      count={records.list.length}
      records={records}
      searchPlaceholder={t(text.search)}
      filter={
        filters && {
          title: t(text.filter),
          panel: filters,
          // Sorting requires all rows.
          isClosed: order.isDraggable,
        }
      }
      tools={(toggleFilter) => (
        <>
          {!isDragged && (
            <SortingControl sortingFields={sorting.map((field) => ({ id: field, field, text: t(text[field]) }))} {...records} />
          )}
          <ActionsMenu
            items={[...tools, ...order.tools, ...listTools(filters && !order.isDraggable ? toggleFilter : undefined)]}
            color="white"
          />
        </>
      )}
    >
      <SortableList
        {...order.rows}
        status={records.status}
        onReload={records.load}
        isNarrowed={!!records.search || Object.keys(records.filters).length > 0}
        canClick={false}
        onCanClick={canOpen}
        itemUrl={urlOf}
        title={title}
        icon={icon}
        itemEndElement={end}
      />
    </ListFrame>
  );
}
