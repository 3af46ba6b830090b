import { useCallback, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { SearchField } from "../form/SearchField.tsx";
import { SortableList } from "../list/SortableList.tsx";
import { SortingControl } from "../list/SortingControl.tsx";
import { ActionsMenu } from "../menu/ActionsMenu.tsx";
import { PageBody } from "../page/PageBody.tsx";
import { PageContainer } from "../page/PageContainer.tsx";
import { PageTitleHeader } from "../page/PageTitleHeader.tsx";
import { PageWrapper } from "../page/PageWrapper.tsx";
import { useListCommands, useRecordCommands, useRecordRights } from "./commands.tsx";
import type { Dictionary, DictionaryEntry } from "./dictionary.ts";
import { NoteMark } from "./NoteMark.tsx";

const textOf = { name: "name", created_at: "createdAt", updated_at: "updatedAt" };

type DictionaryListPageProps<T extends DictionaryEntry> = {
  dictionary: Dictionary<T>;
  /** What a row shows at its end, before its menu. */
  rowEnd?: (record: T) => ReactNode;
};

export function DictionaryListPage<T extends DictionaryEntry>({ dictionary, rowEnd }: DictionaryListPageProps<T>) {
  const { key, hooks, sorting = ["name", "created_at", "updated_at"] } = dictionary;
  const { t } = useTranslation(key);
  const list = hooks.useList();
  const may = useRecordRights(dictionary);
  const commandsOf = useRecordCommands(dictionary);
  const canOpen = useCallback((record: T) => may("edit", record), [may]);
  const fields = sorting.map((field) => ({ id: field, field, text: t(`${key}:pages.list.sorting.${textOf[field]}`) }));

  const end = useCallback(
    (record: T) => (
      <>
        <NoteMark note={record.note} />
        {rowEnd?.(record)}
        <ActionsMenu id={record.id} items={commandsOf(record)} />
      </>
    ),
    [commandsOf, rowEnd],
  );
  return (
    <PageWrapper fullHeight>
      <PageContainer maxWidth="4xl" fullHeight>
        <PageTitleHeader
          title={t(`${key}:pages.list.pageTitle.${key}`)}
          status={list.status}
          count={String(list.list.length)}
          end={
            <>
              {fields.length > 0 && <SortingControl sortingFields={fields} {...list} />}
              <ActionsMenu items={useListCommands(dictionary, list)} color="white" />
            </>
          }
        />
        <PageBody
          asPaper
          disablePadding
          fullHeight
          top={
            <SearchField placeholder={t(`${key}:pages.list.inputPlaceholder.search`)} search={list.search} onChange={list.updateSearch} />
          }
        >
          <SortableList
            list={list.list}
            status={list.status}
            onReload={list.load}
            isNarrowed={!!list.search}
            canClick={false}
            onCanClick={canOpen}
            itemEndElement={end}
          />
        </PageBody>
      </PageContainer>
    </PageWrapper>
  );
}
