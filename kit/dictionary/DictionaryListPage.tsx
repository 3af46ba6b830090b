import { useCallback, type ReactNode, type ReactElement } from "react";
import { useTranslation } from "react-i18next";
import { hasFilters } from "#core/requests/query.ts";
import { ListFrame } from "../list/ListFrame.tsx";
import { SortableList } from "../list/SortableList.tsx";
import { SortingControl } from "../list/SortingControl.tsx";
import { ActionsMenu } from "../menu/ActionsMenu.tsx";
import type { ActionsMenuItem } from "../menu/types.ts";
import { useRecordCommands, useRecordPermissions } from "../section/commands.tsx";
import type { Section } from "../section/section.ts";
import { useListTools } from "../section/useListTools.ts";
import { listTexts, orderTexts } from "../section/translationKeys.ts";
import { NoteIcon } from "./NoteIcon.tsx";
import { useManualOrder, type DictionaryEntry } from "./useManualOrder.tsx";

type DictionaryListPageProps<T extends DictionaryEntry> = {
  of: Section<T>;
  /** Replaces the record's name. */
  title?: (record: T) => ReactNode;
  /** Rendered before the name. */
  icon?: (record: T) => ReactNode;
  /** Rendered at the end of the row, before the note. */
  beforeNote?: (record: T) => ReactNode;
  /** Rendered at the end of the row, after the icon of the note if the record has one. */
  afterNote?: (record: T) => ReactNode;
  /** Further commands of the page, placed first. */
  tools?: ActionsMenuItem[];
  /** Further commands of a record, placed before "Delete". */
  commands?: (record: T) => ActionsMenuItem[];
  /** Filter panel created by `filterPanel`. */
  filters?: ReactElement;
};

/** Page with all records of a dictionary. Pass stable functions to avoid re-rendering the rows. */
export function DictionaryListPage<T extends DictionaryEntry>(props: DictionaryListPageProps<T>) {
  const { of: section, title, icon, beforeNote, afterNote, tools = [], commands: extraCommands, filters } = props;
  const { namespace, url, hooks, isSortedManually, sorting = ["name", "created_at", "updated_at"] } = section;
  const { t } = useTranslation(namespace);
  const textKeys = { ...listTexts(section), ...orderTexts(section) };
  const records = hooks.useList();
  const manualOrder = useManualOrder(section, records);
  const isAllowed = useRecordPermissions(section);
  const commandsOf = useRecordCommands(section, { extraCommands });
  const listTools = useListTools(section, records);
  const canOpen = useCallback((record: T) => isAllowed("edit", record), [isAllowed]);
  const editUrlOf = useCallback(({ id }: T) => `${url}/${id}/edit`, [url]);

  const renderRowEnd = useCallback(
    (record: T) => (
      <>
        {beforeNote?.(record)}
        {/* With elements before the note, rows without a note keep its space, so that the elements are aligned. */}
        <span className={`flex ${beforeNote ? "w-4" : "empty:hidden"}`}>
          <NoteIcon note={record.note} />
        </span>
        {afterNote?.(record)}
        <ActionsMenu id={record.id} items={commandsOf(record)} />
      </>
    ),
    [commandsOf, beforeNote, afterNote],
  );
  return (
    <ListFrame
      title={t(textKeys.title)}
      count={records.list.length}
      records={records}
      searchPlaceholder={t(textKeys.search)}
      filter={
        filters && {
          title: t(textKeys.filter),
          panel: filters,
          // Closed in drag mode, which needs the complete list.
          isClosed: manualOrder.isDraggable,
        }
      }
      tools={(toggleFilter) => (
        <>
          {!isSortedManually && (
            <SortingControl sortingFields={sorting.map((field) => ({ id: field, field, text: t(textKeys[field]) }))} {...records} />
          )}
          <ActionsMenu
            items={[...tools, ...manualOrder.tools, ...listTools(filters && !manualOrder.isDraggable ? toggleFilter : undefined)]}
            color="white"
          />
        </>
      )}
    >
      <SortableList
        {...manualOrder.listProps}
        status={records.status}
        onReload={records.load}
        isFiltered={!!records.search || hasFilters(records.filters)}
        // A click opens only the records that `canOpen` accepts.
        canClick={false}
        onCanClick={canOpen}
        itemUrl={editUrlOf}
        title={title}
        icon={icon}
        itemEndElement={renderRowEnd}
      />
    </ListFrame>
  );
}
